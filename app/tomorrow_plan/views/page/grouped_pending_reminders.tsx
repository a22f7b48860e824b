/*
 * Lists what is pending under one tab as groups with their counts, and leads from a group to its
 * reminders. Tab and day come from the shared tasks state by way of useRecordOfPage; without a tab
 * the page falls back to NoSlot. Restoring the page, reloading it and retrying after a failure all
 * go through the getPendingReminders event, and the rows are then read from the state.
 */
import { Bell, ChevronRight } from 'lucide-preact';
import { useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { ReminderTabKey } from '../../../lib/customers/reminder_records';
import { classes } from '../../../lib/views/classes';
import { EmptyState } from '../../../lib/views/empty_state';
import { useKeptPlace } from '../../../lib/views/kept_place';
import { LatestReleasesHeader } from '../../../lib/views/latest_releases_header';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import type { PendingReminderGroup } from '../../models/plan_records';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { RowsNote } from '../rows_note';
import { NoSlot } from './no_slot';

interface Props {
  tasks: TomorrowPlanState['tasks'];
  /** "today" for the plan that is being worked through. */
  purpose?: string;
}

const { getPendingReminders } = events.tomorrowPlan;

/** What has been waiting of one kind, grouped by what there is to do. */
export function GroupedPendingReminders(props: Props) {
  const { pendingReminderTab: tab, pendingUntil: day } = props.tasks;
  // A day alone doesn't count as a choice: without a tab there is no subject. The callback asks
  // with the day and tab of the record it is handed, not with those in the current state.
  const chosen = useRecordOfPage({ subject: tab && { tab, day } }, (before) =>
    BUS.trigger(getPendingReminders, before.day, before.tab),
  );
  if (!chosen) return <NoSlot isSubmitted={props.purpose === 'today'} />;
  return (
    <>
      <LatestReleasesHeader title={`Pending ${chosen.tab}`} />
      <Groups tab={chosen.tab} {...props} />
    </>
  );
}

function Groups({ tasks, tab, purpose }: Props & { tab: ReminderTabKey }) {
  const { pendingReminders: groups, pendingUntil: day } = tasks;
  const load = () => BUS.trigger(getPendingReminders, day, tab);
  const page = useRef<HTMLElement>(null);
  // Tab and day are the same two values that load sends, so the question differs whenever another
  // list would be asked for.
  useKeptPlace(page, { reload: getPendingReminders, question: `${tab} ${day}` });
  const open = ({ group_id }: PendingReminderGroup) => {
    // The address below carries only the tab, so the day, the plan and the group have to travel by
    // this event. Without a purpose the plan is given as "plan".
    BUS.trigger(events.reminders.updateFilterParams, day, purpose === 'today' ? 'today' : 'plan', group_id);
    BUS.trigger(events.ui.route, `/tomorrow_reminders/${tab}/index`);
  };
  return (
    <main class="page" ref={page}>
      <ul>
        {groups.map((group) => (
          <li class="row" key={group.group_id}>
            <PendingGroup group={group} open={() => open(group)} />
          </li>
        ))}
      </ul>
      <RowsNote list={tasks} isEmpty={groups.length === 0} retry={load}>
        <EmptyState icon={Bell}>No reminders yet</EmptyState>
      </RowsNote>
    </main>
  );
}

function PendingGroup({ group, open }: { group: PendingReminderGroup; open: () => void }) {
  const { group_title, count } = group;
  // The count may be a number or text: 0 and "0" both mean none. Text that isn't a number gives
  // NaN, which differs from 0, so such a group can still be opened.
  const hasReminders = Number(count) !== 0;
  const text = (
    <span class="row-split">
      <span class="row-title caps">{group_title}</span>
      <span class={classes('badge', !hasReminders && 'quiet')}>{count}</span>
      {hasReminders && <ChevronRight />}
    </span>
  );
  if (!hasReminders) return <div class="row-text">{text}</div>;
  return (
    <button type="button" class="row-text" onClick={open}>
      {text}
    </button>
  );
}
