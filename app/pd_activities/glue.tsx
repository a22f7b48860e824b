/*
 * Puts the page together from the sidebar's parts and the container of the activities. The title
 * with its refresh is hidden unless the options show the cards.
 */
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import { PDActivitiesContainer, showsCards } from './views/pd_activities_container';

export const PDActivitiesView: PageFunction<'pdActivities'> = (components, props) => {
  // Without an account summary, the accounts count as not loading.
  const { options, pdActivities, masterStore, accountSummary } = props;
  return [
    ...withSidebar(components, props, { actionlet: REFRESHED_TITLE, hidden: !showsCards(options) }),
    <PDActivitiesContainer
      key="pd-activities"
      pdActivities={pdActivities}
      options={options}
      masterStore={masterStore}
      accountsLoading={accountSummary?.expel.loading ?? false}
    />,
  ];
};

/**
 * The order matters: the cache is emptied first, so that the cards asked for next don't come from
 * it.
 */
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
