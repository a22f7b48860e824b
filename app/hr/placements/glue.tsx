/*
 * Picks the screen of the recruitment pages by the sub-action: the group discussion summary, the
 * candidates of one status, the assessment form, or else the drives. Each screen is added after
 * the components it was given and reads its part of the placements state.
 */
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { ListSearchHeader } from '../../lib/views/list_search_header';
import type { PageFunction } from '../../page_function';
import { Candidates } from './views/candidates';
import { GDForm } from './views/gd_form';
import { GDSummaryList } from './views/gd_summary_list';
import { PlacementsContainer } from './views/placements_container';

/** The screens under "/hr/placements". */
export const renderPlacements: PageFunction<'hr'> = (components, { options, hr, masterStore }) => {
  const { campuses, summary, candidates, assessment } = hr.placements;
  switch (options.subAction) {
    case 'gd_summary':
      return [
        ...components,
        <LatestReleasesHeader key="summary-bar" title="Group Discussion" />,
        <GDSummaryList key="summary" summary={summary} campuses={campuses} />,
      ];
    case 'gd_candidates':
      // The title comes from the chosen status and is undefined while none is chosen, for instance
      // after another drive was picked.
      return [
        ...components,
        <ListSearchHeader key="candidates-bar" title={candidates.selectedData?.label} details={candidates} />,
        <Candidates key="candidates" list={candidates} campuses={campuses} />,
      ];
    case 'gd_take_action':
      return [...components, <GDForm key="form" assessment={assessment} masterStore={masterStore} />];
    // Also takes a missing or unknown sub-action, which is handed on to the container.
    default:
      return [
        ...components,
        <LatestReleasesHeader key="drives-bar" title="Recruitment" />,
        <PlacementsContainer key="drives" campuses={campuses} subAction={options.subAction} />,
      ];
  }
};
