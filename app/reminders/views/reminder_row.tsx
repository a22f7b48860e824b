/*
 * Draws a reminder as a customer row whose icon, date and lines come from the tab's entry in
 * `TAB_KINDS`. A tap on the row first announces the reminder on the bus and then asks for the
 * route of its screen. In plan mode the row has no date but a PLAN button, which hands the
 * reminder to the plan in the same two steps.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ReminderRow as Item, PagePurpose, ReminderTabKey } from '../../lib/customers/reminder_records';
import { CustomerListRow } from '../../lib/customers/views/customer_list_row';
import { formattedDate } from '../../lib/dates';
import { addressOf, TAB_KINDS } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  item: Item;
  /** Opens the sheet with what can be done. */
  showMoreHandler: (item: Item) => void;
  /** In plan mode reminders are put into a plan. */
  planning: boolean;
  /**
   * Goes out with the reminder when PLAN is tapped; nothing else in the row reads it.
   */
  purpose: PagePurpose | null;
}

/** One reminder in its list. */
export const ReminderRow = memo(({ tab, item, showMoreHandler, planning, purpose }: Props) => {
  // `due` and `lines` are functions of the item: a support is dated by `schedule_date`, the other
  // tabs by `datetime`.
  const { icon, due, lines } = TAB_KINDS[tab];
  return (
    <CustomerListRow
      customer={item}
      icon={icon}
      showMore={() => showMoreHandler(item)}
      lines={lines(item)}
      date={planning ? undefined : formattedDate(due(item))}
      start={tab === 'supports' && <Severity support={item} />}
      data-ga-category="reminders"
      data-ga-action={`/${tab}/detail`}
      onClick={() => showDetail(tab, item, planning)}
    >
      {planning && (
        <button type="button" class="row-act tag approved" onClick={() => plan(tab, item, purpose)}>
          PLAN
        </button>
      )}
    </CustomerListRow>
  );
});

/** How urgent a support is, by colour and word. */
const Severity = ({ support: { priority, severity } }: { support: Item }) => (
  <span class={`strip p${priority}`}>{severity === 'Feature' ? 'Featr' : severity || 'Unkwn'}</span>
);

function showDetail(tab: ReminderTabKey, item: Item, planning: boolean): void {
  // For supports this is '/reminders/supports/index', or '/tomorrow_reminders/supports/index' in
  // plan mode, so the way back leads to the list that was left.
  const wayBack = { origin: addressOf(tab, 'index', planning) };
  // The spread makes a new object, so the list's own item doesn't get a `wayBack`. This goes out
  // before the route, as the screen takes its reminder from the state and not from the address.
  BUS.trigger(events.reminders[tab].detail, item.id, { ...item, wayBack });
  BUS.trigger(events.ui.route, addressOf(tab, 'show', planning));
}

function plan(tab: ReminderTabKey, item: Item, purpose: PagePurpose | null): void {
  BUS.trigger(events.tomorrowPlan.updateReminder, item, purpose);
  BUS.trigger(events.ui.route, `${tab}/tomorrow_plan/action`);
}
