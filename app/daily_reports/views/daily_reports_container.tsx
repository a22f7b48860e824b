/*
 * Lays out the page of the daily reports: the tab bar, the content of one tab, and the inferences,
 * which are there on each tab. At mount it triggers the call history sync and the init of the
 * reports; what is drawn comes from the state in the props. A tap on a tab changes nothing here
 * but triggers a route, and the tab prop decides what is shown.
 */
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { trackEvent } from '../../lib/analytics';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { Tabs } from '../../lib/views/tabs';
import type { MasterLists } from '../../master/master_lists';
import type { DailyReports } from '../models/daily_reports';
import { CardGrid } from './card_grid';
import { DailyReportsDoAction } from './daily_reports_do_action';
import { InferencePage } from './inference_page';

const { daily_reports, callHistory, ui } = events;

interface Props {
  /** That of the route. */
  tab: string | undefined;
  dailyReports: ReturnType<DailyReports['getState']>;
  masterStore: MasterLists;
}

/** The figures of the user's work on two tabs, and the day's report on the third. */
export function DailyReportsContainer({ tab, dailyReports, masterStore }: Props) {
  const { filter, summary, execution, inferences, checks, report, isFiled } = dailyReports;
  useEffect(() => {
    BUS.trigger(callHistory.backgroundSync);
    BUS.trigger(daily_reports.init);
  }, []);
  // Until there is a report, its tab has nothing missing; after that the first missing entry is
  // passed on.
  const tabs = [
    { id: 'summary', label: 'Summary' },
    { id: 'execution', label: 'Execution' },
    { id: 'reports', label: 'Report', missing: report?.validations.missing[0], isUnmarked: isFiled },
  ];
  // The two grids have different keys, so a change between them mounts a new one, which searches
  // for its own cards. A tab that is undefined or unknown shows the summary.
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <Tabs tabs={tabs} form={report?.key} active={tab} onSelect={select} />
      {tab === 'reports' ? (
        <DailyReportsDoAction checks={checks} actionable={report} masterStore={masterStore} />
      ) : tab === 'execution' ? (
        <CardGrid key={tab} cards={execution} filter={filter} search={daily_reports.details.search} />
      ) : (
        <CardGrid key="summary" cards={summary} filter={filter} search={daily_reports.search} />
      )}
      <InferencePage inferences={inferences} />
    </main>
  );
}

function select(tab: string): void {
  // The tab with the id reports is tracked as report/index, the others under their own id, such as
  // summary/index.
  trackEvent('dailyreport', `${tab === 'reports' ? 'report' : tab}/index`);
  BUS.trigger(ui.route, `/daily_reports/${tab}`);
}
