/*
 * Binds the events of the reminder pages to the three tabs and the counts. Events of the whole
 * page go to all tabs, while those of one tab are bound once per tab, under names found by its
 * type. Some handlers reach across: a search or filter of one tab is handed to the others, and an
 * action taken in one purges the caches of all. Lists and counts meet only on the bus, where a tab
 * that loads its first page triggers `updateCounts` with the same filters.
 */
import type { EventBus, EventName } from '../context/bus';
import { events } from '../context/events';
import { NextActionListeners } from '../lib/customers/next_action_listeners';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Appointments } from './models/appointments';
import type { FollowUps } from './models/follow_ups';
import type { ReminderCounts } from './models/reminder_counts';
import type { ReminderTab } from './models/reminder_tab';
import type { Supports } from './models/supports';

export interface ReminderModels {
  readonly appointments: Appointments;
  readonly followups: FollowUps;
  readonly supports: Supports;
  readonly reminderCountsByGroup: ReminderCounts;
}

const { reminders } = events;

/** Connects the three tabs and their counts, and keeps one search and one set of filters in all of them. */
export function RemindersListeners(bus: EventBus, models: ReminderModels): void {
  const { appointments, followups, supports, reminderCountsByGroup: counts } = models;
  const tabs = [appointments, supports, followups];
  const bindAll = (name: EventName, act: (tab: ReminderTab) => void) =>
    bus.bind(name, () => tabs.forEach(act));

  bus.bind(reminders.updateCounts, (location, date, lead_status) =>
    counts.getCounts({ location, date, lead_status }),
  );
  // An edited customer isn't among these: it purges the tabs below but leaves the counts as they
  // are.
  for (const change of [reminders.flush_counts, events.models.day_changed]) {
    bus.bind(change, () => counts._flushCache());
  }
  for (const change of [events.models.customer_changed, events.models.day_changed]) {
    bindAll(change, (tab) => tab.purgeCache());
  }
  bindAll(reminders.clear, (tab) => tab.clear());
  // The purpose makes each tab drop its rows, lead status and planning filters. The rows are asked
  // for once a tab is listed.
  bus.bind(reminders.updateDateFilter, (date, purpose) => {
    appointments.updatePurpose(purpose, date);
    for (const tab of tabs) tab.setDateString(date, purpose);
  });
  // Null for all three takes planning's filters off the lists, but its kept choice stays, as only
  // `plan` and `today` change that.
  bus.bind(reminders.updateFilterParams, (planDate, purpose, groupId) => {
    appointments.updatePurpose(purpose, planDate, groupId);
    for (const tab of tabs) tab.setFilterParams(planDate, groupId);
  });
  bus.bind(reminders.visit, () => {
    if (appointments.beginVisit()) bus.trigger(reminders.updateFilterParams, null, null, null);
  });

  for (const tab of tabs) {
    TabListeners(bus, tab, tabs);
    TakeActionListeners(bus, tab, tabs);
  }
  NewSupportListeners(bus, supports);
}

function TabListeners(bus: EventBus, tab: ReminderTab, tabs: readonly ReminderTab[]): void {
  // The type `followup` gives `reminders.followups`, for example.
  const own = reminders[`${tab.type}s`];
  bus.bind(own.list, () => tab.list());
  bus.bind(own.pagination.next, () => tab.moreRows());
  bus.bind(own.search, (term) => {
    for (const other of tabs) if (other !== tab) other.onSearchBroadcast(term);
    tab.search(term);
  });
  // Without a purpose the date is only noted. The rows stay until the list is loaded again.
  bus.bind(own.changeDateFilter, (date) => {
    for (const each of tabs) each.setDateString(date);
  });
  bus.bind(own.updateLeadStatusFilter, (leadStatus) => {
    for (const each of tabs) each.setLeadStatus(leadStatus);
  });
  bus.bind(own.detail, (id, reminder) => tab.show(id, reminder));
  // The event names the customer first, the method the group.
  bus.bind(own.customer_details, (custId, groupKey, loaded) => tab.fetchNextPage(groupKey, custId, loaded));
}

function TakeActionListeners(bus: EventBus, tab: ReminderTab, tabs: readonly ReminderTab[]): void {
  const own = reminders[`${tab.type}s`];
  NextActionListeners(bus, own, tab.actionable);
  bus.bind(own.bypass_to_take_action, (reminder) => tab.bypass(reminder));
  bus.bind(own.init_take_action, (id) => tab.initTakeAction(id));
  bus.bind(own.take_action, () =>
    // What comes next may be on another tab.
    tab.takeAction(() => {
      // Runs before the tab asks for its own list again. The other tabs keep their rows until they
      // are listed.
      for (const each of tabs) each.purgeCache();
    }),
  );
}

function NewSupportListeners(bus: EventBus, supports: Supports): void {
  const own = reminders.supports.new;
  const form = supports.createNewActionable;
  // `asyncParams` is taken out here because the supports answer it themselves below, adding the
  // customer to the query.
  FormListeners(bus, { ...own, asyncParams: undefined }, form);
  bus.bind(own.init_take_action, (custId) => supports.initNewSupportTakeAction(custId));
  bus.bind(own.asyncParams, (fieldId, query) => supports.asyncParamsNew(fieldId, query));
  bus.bind(own.take_action, () => supports.newSupportTakeAction());
}
