/*
 * Draws what an employee still has in progress, with a hint if there is nothing, and a button to
 * the full list of that employee. The rows come from the dashboard's answer and pass through
 * recordsIn before they are counted and drawn.
 */
import { ChevronRight } from 'lucide-preact';
import { recordsIn } from '../../lib/values';
import { gotoUrl } from '../../routes';
import type { AssignedStatusRow, DashboardAnswer } from '../models/dashboard';
import type { RecordId } from '../models/records';
import './task_dashboard.css';
import './task_charts.css';

interface Props {
  /**
   * A row of type 'task' shows only its pending count, and rows of other types show their total
   * too.
   */
  rows: DashboardAnswer['assigned_status'];
  /**
   * Becomes part of the button's address, so 7 leads to /tasks/7/assigned_status.
   */
  userId: RecordId | undefined;
}

/** What was assigned to an employee who hasn't finished it, and the way to everything else. */
export const AssignedInProgress = ({ rows, userId }: Props) => {
  const assigned = recordsIn<AssignedStatusRow>(rows);
  return (
    <>
      <h2 class="chart-title">Assigned in progress</h2>
      {assigned.length === 0 && <p class="tip">no assigned task is in progress</p>}
      <ul>
        {assigned.map(({ name, type, total, pending }, index) => (
          <li key={index} class="contact">
            <div class="contact-text">
              <b>{name}</b>
              <p class="row-line assigned-counts">
                <span>{type}</span>
                {type !== 'task' && <span>total {total}</span>}
                <span>pending {pending}</span>
              </p>
            </div>
          </li>
        ))}
      </ul>
      <button type="button" class="more" onClick={gotoUrl(`/tasks/${userId}/assigned_status`)}>
        Total assigned list
        <ChevronRight />
      </button>
    </>
  );
};
