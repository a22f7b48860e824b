import { createPortal } from 'preact';
import { useEffect, useLayoutEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';
import { idle } from '../../lib/idle';
import { isReturn } from '../../lib/page_history';
import { loadedLater } from '../../lib/views/loaded_later';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { PlannersChoice, ReminderCountsState, ReminderTabState } from '../models/reminder_state';
import { KeptPage } from './kept_page';
import { ReminderList } from './reminder_list';
import { TABS } from './tab_kinds';
import { TabPages } from './tab_pages';

const { updateDateFilter, updateFilterParams } = events.reminders;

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

const newPages = () => ({
  appointments: new KeptPage(),
  followups: new KeptPage(),
  supports: new KeptPage(),
});

/** The home page of an employee: the three lists, or one of the screens about a single reminder. */
export function Reminders({ tab, routingOpts, reminders, masterStore, accountsLoading }: Props) {
  const { action, subAction, purpose } = routingOpts;
  const isIndex = action === 'index';
  const planning = purpose === 'plan';
  const isChanging = usePlannersChoice(reminders.appointments, routingOpts);
  useListBehind(reminders[tab], tab, isIndex);
  const [pages] = useState(newPages);
  useLayoutEffect(() => {
    if (!isReturn()) BUS.trigger(events.reminders.visit);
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
    const shown = isIndex && each === tab && !isChanging;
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
        <TabPages tab={tab} counts={reminders.counts} planning={planning} pages={pages} />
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

/** The lists of a field worker also load behind a reminder that a notification opened. */
function useListBehind({ expel }: ReminderTabState, tab: ReminderTabKey, isIndex: boolean): void {
  const isWanted = !isIndex && !expel.reminders && expel.outdated && tab !== 'supports';
  useLayoutEffect(() => {
    if (isWanted) BUS.trigger(events.reminders[tab].list);
  }, [isWanted, tab]);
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
  const isIndex = action === 'index';
  const isPlanning = isIndex && purpose === 'plan';
  const choice = useRecordOfPage({ subject: isPlanning ? planned : null }, (before) => {
    if (isPlanning) lookFor(before);
  });
  const isInForce = planned?.purpose === digest.purpose;
  const isChanging =
    isIndex && planned !== null && (isPlanning ? !choice || !isInForce : isInForce && !subAction);

  useLayoutEffect(() => {
    if (!isChanging) return;
    if (!isPlanning) BUS.trigger(updateFilterParams, null, null, null);
    else if (choice) lookFor(choice);
  }, [isChanging, isPlanning]);
  return isChanging;
}

function lookFor({ purpose, date, groupId }: PlannersChoice): void {
  if (groupId) BUS.trigger(updateFilterParams, date, purpose, groupId);
  else BUS.trigger(updateDateFilter, date, purpose);
}
