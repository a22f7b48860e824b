/*
 * Lays out a slot with its start at the side, its span and length in the middle and its menu. A
 * request also shows its date and who made it, in place of the description. The row is memoised,
 * so it is drawn again when it gets another slot object or purpose; a slot changed in place would
 * keep its old look.
 */
import { memo } from 'preact/compat';
import { formattedDate } from '../../../lib/dates';
import type { Slot } from '../../models/plan_records';
import { PlanRow } from '../plan_row';
import type { PlanPurpose } from './plan_container';
import { SlotMenu } from './slot_menu';

interface Props {
  slot: Slot;
  purpose?: PlanPurpose;
}

/** One slot of a day, or what a colleague proposes for it, with what can be done about it. */
export const SlotRow = memo(({ slot, purpose }: Props) => {
  const { task_name, status, start_time, end_time, duration_in_mins, description, requested_by } = slot;
  const [from, to] = [start_time, end_time].map((time) => formattedDate(time, 'hh:mm A'));
  const isRequest = purpose === 'joint_activity';
  return (
    <PlanRow
      name={task_name}
      status={status}
      start={
        <span class="row-time">
          <time dateTime={formattedDate(start_time, 'HH:mm')}>
            <b>{formattedDate(start_time, 'hh:mm')}</b>
            {formattedDate(start_time, 'A')}
          </time>
        </span>
      }
      menu={<SlotMenu slot={slot} purpose={purpose} />}
    >
      {isRequest && <span class="row-line">{formattedDate(start_time, 'ddd, Do MMM')}</span>}
      <span class="row-line wrap">
        {from} - {to} [{slotLength(Number(duration_in_mins) || 0)}]
      </span>
      {!isRequest && <span class="row-line">{description}</span>}
      {isRequest && requested_by && <span class="row-line two">Requested by {requested_by}</span>}
    </PlanRow>
  );
});

/**
 * 45 gives '45 mins', 120 gives '2 hrs' and 90 gives '1 hrs 30 mins'. A missing or unreadable
 * duration arrives as 0 and reads '0 mins'.
 */
function slotLength(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  if (hours === 0) return `${rest} mins`;
  return rest === 0 ? `${hours} hrs` : `${hours} hrs ${rest} mins`;
}
