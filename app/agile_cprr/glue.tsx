/*
 * Picks the page from the action in the options: one that ends in "_history" gets the history of
 * approved values, any other the assessment itself.
 */
import { LatestReleasesHeader } from '../lib/views/latest_releases_header';
import type { PageFunction } from '../page_function';
import { AgileCPRRScreen } from './views/agile_cprr_screen';
import { AssessmentHeader } from './views/assessment_header';
import { HistoryView } from './views/history_view';

export const AgileCPRRView: PageFunction<'agileCPRR'> = (components, { options, agileCPRR }) => {
  const { action = '' } = options;
  // "arp_history" gives arp, while "kpi", an empty or an unknown action gives kpi.
  const type = action.startsWith('arp') ? 'arp' : 'kpi';
  if (action.endsWith('_history')) {
    return [
      ...components,
      <LatestReleasesHeader key="header" title="History" />,
      <HistoryView key={action} type={type} details={agileCPRR.history} />,
    ];
  }
  return [
    ...components,
    <AssessmentHeader key="header" type={type} />,
    <AgileCPRRScreen key={type} type={type} details={agileCPRR} />,
  ];
};
