/*
 * Shows the reminders that share one slot, and for today's plan hands each row a menu for
 * recording how it went. usePlanned supplies the chosen slot. For today that slot gives only the
 * id and the title, while the rows are looked up in the activity's current slots. A choice from
 * the menu opens the next-action page and sends the reminder and a status there over the bus.
 */
import { Bell, CalendarClock, Check, X } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { isSameId } from '../../../lib/forms/choices';
import { recordsIn } from '../../../lib/values';
import { EmptyState } from '../../../lib/views/empty_state';
import { LatestReleasesHeader } from '../../../lib/views/latest_releases_header';
import { Loader } from '../../../lib/views/loader';
import { useMenusClosedWith } from '../../../lib/views/open_menu';
import { MenuItem } from '../../../lib/views/popup_menu';
import { TakeAction } from '../../../lib/views/take_action';
import type { PlannedReminder } from '../../models/plan_records';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { PlanRow } from '../plan_row';
import { RowsNote } from '../rows_note';
import { NoSlot } from './no_slot';
import { usePlanned } from './planned';

interface Props {
  details: TomorrowPlanState;
  /** "today" for the plan that is being worked through, else "tomorrow". */
  purpose?: string;
}

const { tomorrowPlan, ui } = events;

/** The reminders that are planned together in one slot. */
export function GroupedReminders({ details, purpose }: Props) {
  const { activity } = details;
  const isToday = purpose === 'today';
  const selected = usePlanned(details)?.selectedSlot;
  // Each outcome has the plan loaded anew.
  const slot = isToday ? activity.slots.find(({ id }) => isSameId(id, selected?.id)) : selected;
  // When today's slots no longer hold the chosen id, slot is undefined here, while the heading
  // still comes from selected.
  const reminders = recordsIn<PlannedReminder>(slot?.grouped_tasks);
  // The slot of tomorrow's plan is already at hand with its reminders, so nothing is loading and
  // nothing can have failed. With these fixed flags an empty slot goes straight to "No reminders
  // yet".
  const list = isToday ? activity : { loading: false, failed: false };
  useMenusClosedWith(reminders);
  // This return has to stay below the hooks, since Preact needs them called in the same order at
  // every render.
  if (!selected) return <NoSlot isSubmitted={isToday} />;
  return (
    <>
      <LatestReleasesHeader title={selected.header_title ?? ''} />
      <main class="page fill">
        <div class="infinite-scroll">
          <ul>
            {reminders.map((reminder) => (
              <Reminder key={reminder.rem_id} reminder={reminder} isToday={isToday} />
            ))}
          </ul>
          <RowsNote
            list={list}
            isEmpty={reminders.length === 0}
            retry={() => BUS.trigger(tomorrowPlan.viewPlan)}
          >
            <EmptyState icon={Bell}>No reminders yet</EmptyState>
          </RowsNote>
        </div>
        {list.loading && <Loader />}
      </main>
    </>
  );
}

/**
 * memo compares the props by identity, so a row is drawn again only when it gets another reminder
 * object or isToday changes. A reminder altered in place would go on showing its old status.
 */
const Reminder = memo(({ reminder, isToday }: { reminder: PlannedReminder; isToday: boolean }) => (
  <PlanRow
    name={reminder.task_name}
    status={reminder.status}
    menu={isToday && <ReminderMenu reminder={reminder} />}
  >
    <span class="row-line">{reminder.description}</span>
  </PlanRow>
));

function ReminderMenu({ reminder }: { reminder: PlannedReminder }) {
  // Gives back a handler and triggers nothing yet: enter('2') runs while the menu is drawn, and
  // its inner function runs on the click.
  const enter = (status: string) => () => {
    BUS.trigger(ui.route, '/today_plan/next_action');
    BUS.trigger(tomorrowPlan.nextAction.initTakeAction, reminder, status, 'group');
  };
  // A support reminder offers no choice of outcome at this point. The others send 2, 3 or 5, the
  // keys under which PlanRow labels a row as completed, rescheduled or cancelled.
  if (reminder.rem_type === 'support') {
    return (
      <MenuItem icon={TakeAction} onClick={enter('')}>
        Take Action
      </MenuItem>
    );
  }
  return (
    <>
      <MenuItem icon={Check} onClick={enter('2')}>
        Completed
      </MenuItem>
      <MenuItem icon={CalendarClock} onClick={enter('3')}>
        Reschedule
      </MenuItem>
      <MenuItem icon={X} onClick={enter('5')}>
        Cancel
      </MenuItem>
    </>
  );
}
