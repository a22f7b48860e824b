/*
 * Shows the activities of the selected ticket as a timeline and opens the detail of the one that
 * is clicked. The ticket and its activities come from the state, and everything the user does goes
 * out as an event on the bus. The same load serves the visit and the retry button.
 */
import { History } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SupportActivity } from '../../context/events/customer_history';
import { Progress } from '../../lib/customers/views/progress';
import { formattedDate } from '../../lib/dates';
import { EmptyState } from '../../lib/views/empty_state';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { TimelineEvent } from '../../lib/views/timeline';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { useVisit } from '../../lib/views/visit';
import type { ActivitiesState } from '../models/ticket_activities';
import './activities.css';
import { NoCustomer } from './history_rows';

const { updateSelected, getActivities, updateActivity } = events.customer_history.support;
const load = () => BUS.trigger(getActivities);

/** What was done about a ticket, as a timeline. */
export function SupportHistoryActivities({ activities: { expel } }: { activities: ActivitiesState }) {
  const { selectedSupport, supportActivities: activities, loading, failed } = expel;
  // The customer's id travels with the ticket here, while the ticket list sends the ticket alone.
  // Both parts are needed to select again what the page was showing.
  const selected = useRecordOfPage({ subject: selectedSupport }, ({ ticket, custId }) =>
    BUS.trigger(updateSelected, ticket, custId),
  );
  useVisit(load);
  if (!selected) return <NoCustomer />;
  // The parts don't exclude each other. With three activities and a failed load, the timeline and
  // the retry note are both shown; the empty text needs no activities, no loading and no failure,
  // so it never appears before an answer is there.
  return (
    <>
      <LatestReleasesHeader title={selected.ticket.id} />
      <main class="page cards">
        {activities.length > 0 && (
          <section class="card">
            <ol class="card-body card-lead activities">
              {activities.map((activity, place) => (
                <Activity key={place} activity={activity} />
              ))}
            </ol>
          </section>
        )}
        {failed && (
          <RetryNote message="Could not load the activities. Check the network and try again." retry={load} />
        )}
        {activities.length === 0 && !loading && !failed && (
          <EmptyState icon={History}>No Support Activity history for this ticket!</EmptyState>
        )}
      </main>
      {loading && <Loader />}
    </>
  );
}

/**
 * Drawn again only when it gets another activity object. The key is the place in the list, so an
 * activity added at the front shifts the others and every row is drawn anew; keep state out of
 * this component for that reason.
 */
const Activity = memo(({ activity }: { activity: SupportActivity }) => {
  const { activity_datetime: time, group_title: title, status, remarks } = activity;
  return (
    <TimelineEvent date={time} format={['DD', 'MMM, YY']}>
      <button type="button" class="activity" onClick={() => showDetail(activity)}>
        <b>{title}</b>
        <span class="row-line wrap">
          <Progress>{status}</Progress>
        </span>
        <span class="row-line wrap as-written">{remarks}</span>
        <span class="event-foot">
          <span class="activity-more">Find More...</span>
          <time>{formattedDate(time, 'hh:mm a')}</time>
        </span>
      </button>
    </TimelineEvent>
  );
});

function showDetail(activity: SupportActivity): void {
  // The detail page is opened without anything in its address that names the activity, so the
  // activity has to be sent ahead of the route.
  BUS.trigger(updateActivity, activity);
  BUS.trigger(events.ui.route, '/customer_history/detail');
}
