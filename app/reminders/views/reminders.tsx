import { createPortal } from 'preact';
import { useEffect, useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';
import { idle } from '../../lib/idle';
import { isReturn } from '../../lib/page_history';
import { loadedLater } from '../../lib/views/loaded_later';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { ReminderCountsState, ReminderTabState } from '../models/reminder_state';
import { KeptPage } from './kept_page';
import { ReminderList } from './reminder_list';
import { TABS } from './tab_kinds';
import { TabPages } from './tab_pages';

export interface RemindersState extends Readonly<Record<ReminderTabKey, ReminderTabState>> {
  readonly counts: ReminderCountsState;
}

interface Props {
  tab: ReminderTabKey;
  routingOpts: RouteOptions;
  reminders: RemindersState;
  masterStore: MasterLists;
  /** A customer's accounts are on their way. */
  accountsLoading: boolean;
}

/** It is only opened from a list, and brings the views of forms and details with it. */
const ReminderScreen = loadedLater(() => import('./reminder_screen').then((screen) => screen.ReminderScreen));

/** They outlive the view, so that the way back from another feature leads to the same rows. */
const pages = { appointments: new KeptPage(), followups: new KeptPage(), supports: new KeptPage() };

/** The home page of an employee: the three lists, or one of the screens about a single reminder. */
export function Reminders({ tab, routingOpts, reminders, masterStore, accountsLoading }: Props) {
  const { action, subAction, purpose } = routingOpts;
  const isIndex = action === 'index';
  const planning = purpose === 'plan';
  useLoadedList(reminders, tab, routingOpts);
  useLayoutEffect(() => {
    if (isReturn()) return;
    for (const page of Object.values(pages)) page.showTop();
    BUS.trigger(events.reminders.visit);
  }, []);
  const hasRows = Boolean(reminders[tab].expel.reminders);
  useEffect(() => {
    // The next tap may need it.
    if (hasRows)
      idle()
        .then(ReminderScreen.prepare)
        .catch(() => undefined);
  }, [hasRows]);

  const lists = TABS.map((each) => {
    const { expel, digest } = reminders[each];
    const shown = isIndex && each === tab;
    return createPortal(
      <ReminderList
        tab={each}
        list={expel}
        dateString={digest.dateString}
        leadStatus={digest.leadStatus}
        masterStore={masterStore}
        shown={shown}
        subAction={shown ? subAction : undefined}
        accountsLoading={accountsLoading}
        planning={planning}
        purpose={reminders.appointments.digest.purpose}
      />,
      pages[each].element,
    );
  });
  return (
    <>
      {lists}
      {isIndex ? (
        <TabPages
          tab={tab}
          counts={reminders.counts}
          planning={planning}
          loading={reminders[tab].expel.loading}
          pages={pages}
        />
      ) : (
        <ReminderScreen
          tab={tab}
          routingOpts={routingOpts}
          state={reminders[tab]}
          masterStore={masterStore}
        />
      )}
    </>
  );
}

/** Has the list loaded that the user comes to see, unless it is there already. */
function useLoadedList(reminders: RemindersState, tab: ReminderTabKey, options: RouteOptions): void {
  const { action } = options;
  const isIndex = action === 'index';
  const { outdated, reminders: rows } = reminders[tab].expel;
  const isChanging = usePlannersChoice(reminders.appointments, options);
  // The lists of a field worker also load behind a reminder that a notification opened.
  const wanted = !isChanging && outdated && (isIndex || (!rows && tab !== 'supports'));
  useLayoutEffect(() => {
    if (wanted) BUS.trigger(events.reminders[tab].list);
  }, [wanted, tab]);
}

/**
 * Daily planning chooses a day or a group for its own lists alone: the plain ones show all reminders again, and the
 * way back to those of planning what they were opened with. Tells whether the lists are about to change so.
 */
function usePlannersChoice(
  { digest }: ReminderTabState,
  { action, subAction, purpose }: RouteOptions,
): boolean {
  const { planned } = digest;
  const isPlanning = purpose === 'plan';
  const isInForce = planned?.purpose === digest.purpose;
  const isChanging =
    action === 'index' && planned !== null && (isPlanning ? !isInForce : isInForce && !subAction);

  useLayoutEffect(() => {
    if (!isChanging) return;
    const { updateDateFilter, updateFilterParams } = events.reminders;
    if (!isPlanning) BUS.trigger(updateFilterParams, null, null, null);
    else if (planned.groupId) {
      BUS.trigger(updateFilterParams, planned.date, planned.purpose, planned.groupId);
    } else BUS.trigger(updateDateFilter, planned.date, planned.purpose);
  }, [isChanging, isPlanning]);
  return isChanging;
}
