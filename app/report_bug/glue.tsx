/*
 * Puts the form for reporting an issue after the components that `withSidebar` returns, and gives
 * it the names of the user's menus.
 */
import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { MasterLists } from '../master/master_lists';
import { ReportBug } from './report_bug';

export const ReportBugView = (
  components: ComponentChild[],
  props: SidebarSource & { masterStore: MasterLists },
): ComponentChild[] => {
  // Anything but an array, such as undefined without authorized features, becomes an empty list
  // below, because the form spreads it.
  const menus = props.masterStore.authorizedFeatures?.menus;
  return [
    ...withSidebar(components, props, { title: 'Report An Issue' }),
    <ReportBug key="report_bug" menus={Array.isArray(menus) ? menus : []} />,
  ];
};
