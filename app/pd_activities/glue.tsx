import type { ComponentChild } from 'preact';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { MasterLists } from '../master/master_lists';
import type { RouteOptions } from '../routes';
import type { PDActivities } from './models/pd_activities';
import { PDActivitiesContainer, showsCards } from './views/pd_activities_container';

interface Props extends SidebarSource {
  options: RouteOptions;
  pdActivities: ReturnType<PDActivities['getState']>;
  masterStore: MasterLists;
  accountSummary?: { readonly expel?: { readonly loading?: boolean } };
}

export const PDActivitiesView = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { options, pdActivities, masterStore, accountSummary } = props;
  const menu = showsCards(options)
    ? withSidebar(components, props, { actionlet: REFRESHED_TITLE })
    : withSidebar(components, props, { hidden: true });
  return [
    ...menu,
    <PDActivitiesContainer
      key="pd-activities"
      pdActivities={pdActivities}
      options={options}
      masterStore={masterStore}
      accountsLoading={accountSummary?.expel?.loading ?? false}
    />,
  ];
};

function refresh(): void {
  BUS.trigger(events.pdActivities.flushCache);
  BUS.trigger(events.pdActivities.cards);
}

const REFRESHED_TITLE = (
  <TitleActionBar
    title="PD Activities"
    iconAction={refresh}
    analyticsCategory="pd_activities"
    analyticsAction="refresh"
  />
);
