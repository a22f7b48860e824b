/*
 * Shows a card with the picker for an employee and, once there is an employee with data, the
 * charts of that person's tasks. The report is refreshed when the card is first drawn, and again
 * by the retry control after a failure. Loading, failure and data are shown independently of each
 * other, so older data can stay in sight during a refresh.
 */
import { memo } from 'preact/compat';
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ContentLoader } from '../../task_kit/views/content_loader';
import { RetryControl } from '../../task_kit/views/retry_control';
import { ANY_IMPORTANCE } from '../models/dashboard';
import type { UserReportsState } from '../models/user_reports';
import { AssignedInProgress } from './assigned_in_progress';
import { EmployeePicker } from './employee_picker';
import { TaskCharts } from './task_charts';

const { dashboardFilter, userReports: report } = events.tasks;

/** How the tasks of one employee stand, whom the user chooses. */
export const UserTaskChart = memo(({ userReports }: { userReports: UserReportsState }) => {
  const { selectedEmployee: employee, data, loading, failed } = userReports;
  // Kept in this component alone: it outlasts a change of employee, but starts afresh when the
  // card is drawn anew.
  const [importance, narrow] = useState(ANY_IMPORTANCE);
  useEffect(() => BUS.trigger(report.refresh), []);
  return (
    <section class="card" ref={useScrollTo(data !== null)} aria-label="User Report">
      <h2 class="card-head">User Report</h2>
      <div class="card-body">
        <EmployeePicker userReports={userReports} />
        {!employee && <p class="tip">no employee selected</p>}
        {failed && <RetryControl message="Could not load the report." event={report.refresh} />}
        <ContentLoader loaderHidden={!loading} small />
        {employee && data && (
          <>
            <AssignedInProgress rows={data.assigned_status} userId={employee.user_id} />
            <TaskCharts
              data={data}
              type="chart"
              userId={employee.id}
              importance={importance}
              onNarrow={narrow}
              showTasks={(filter) => BUS.trigger(dashboardFilter, filter)}
            />
          </>
        )}
      </div>
    </section>
  );
});

/** Brings the block into sight when it gets something to show; what it shows from the start is left where it is. */
function useScrollTo(isFilled: boolean) {
  const block = useRef<HTMLElement>(null);
  // A ref, because writing it must not cause another drawing.
  const wasFilled = useRef(isFilled);
  useEffect(() => {
    // Data that is there at the first drawing finds `wasFilled` true and does not scroll. From
    // null to data it goes from false to true and scrolls once.
    if (isFilled && !wasFilled.current) block.current?.scrollIntoView();
    // Also noted when the data goes away, so the next report scrolls again.
    wasFilled.current = isFilled;
  }, [isFilled]);
  return block;
}
