/*
 * Puts the page for reminders together, with the side menu in front. The tab in the route decides:
 * a known one gives the search bar and the reminders, any other the view without a reminder and a
 * link to the list. Both ways return keyed elements after those of withSidebar.
 */
import type { ComponentChild } from 'preact';
import { ReminderSearchBar } from '../lib/customers/views/reminder_search_bar';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { MasterLists } from '../master/master_lists';
import type { RouteOptions } from '../routes';
import { NoReminder } from './views/no_reminder';
import { Reminders, type RemindersState } from './views/reminders';
import { addressOf, TABS } from './views/tab_kinds';

interface Props extends SidebarSource {
  options: RouteOptions;
  reminders: RemindersState;
  masterStore: MasterLists;
  /**
   * May be missing at each level, which counts as not loading.
   */
  accountSummary?: { readonly expel?: { readonly loading?: boolean } };
}

export const RemindersView = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { options, reminders, masterStore, accountSummary } = props;
  // Looks the tab up instead of trusting the route, so that it can be used below as a key of
  // reminders.
  const tab = TABS.find((known) => known === options.tab);
  if (!tab) {
    // The link keeps to the plan when the route came from there.
    const listAddress = addressOf('appointments', 'index', options.purpose === 'plan');
    return [
      ...withSidebar(components, props, { hidden: true }),
      <NoReminder key="no-reminder" listAddress={listAddress} />,
    ];
  }
  // The search term is that of the open tab, but the purpose is taken from the appointments on
  // each tab. The menu is shown only beside the list itself.
  return [
    ...withSidebar(components, props, {
      hidden: options.action !== 'index',
      actionlet: (
        <ReminderSearchBar
          tab={tab}
          title="Reminders"
          searchTerm={reminders[tab].digest.searchTerm}
          routingOpts={options}
          purpose={reminders.appointments.digest.purpose}
        />
      ),
    }),
    <Reminders
      key="reminders"
      tab={tab}
      routingOpts={options}
      reminders={reminders}
      masterStore={masterStore}
      accountsLoading={accountSummary?.expel?.loading ?? false}
    />,
  ];
};
