/*
 * Lists what was approved for one person, from the history state of the model. The page that leads
 * here triggers getHistory before it changes the route, so the request may already be under way
 * when this view mounts. A history of null and an empty one differ: null without loading means
 * that the request failed and offers a retry, while an empty list says that there is no history
 * yet.
 */
import { History } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType } from '../../context/events/agile_cprr';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { AssessmentHistoryState } from '../models/assessment_history';
import { nameOf } from '../models/assessment_records';
import { ownId } from './open_history';
import { TimelineElement } from './timeline_element';

interface Props {
  type: AssessmentType;
  details: AssessmentHistoryState;
}

/** What was approved before, for whom the page that led here has asked, or else for the user. */
export function HistoryView({ type, details: { asked, history, loading } }: Props) {
  // The name is not part of the query to the server. The model keeps it in asked, from where the
  // heading and a retry take it.
  const load = (employeeId: string, name?: string) =>
    BUS.trigger(events.agileCPRR.getHistory, employeeId, type, name);
  // A request for the other type does not count: if ARP was asked for last, the KPI history starts
  // with a null subject. The fallback asks for the user's own id without a name, and the heading
  // then reads "Your KPI".
  const chosen = useRecordOfPage(
    { subject: asked?.type === type ? asked : null },
    ({ employeeId, name }) => load(employeeId, name),
    () => load(ownId()),
  );
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {chosen && (
          <h2 class="cards-head">
            {chosen.name ? `${nameOf(type)} of ${chosen.name}` : `Your ${nameOf(type)}`}
          </h2>
        )}
        {chosen && !history && !loading && (
          <RetryNote
            message="Could not load the history. Check the network and try again."
            retry={() => load(chosen.employeeId, chosen.name)}
          />
        )}
        {history?.length === 0 && <EmptyState icon={History}>No history yet!</EmptyState>}
        {history && history.length > 0 && (
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
          <ol class="card card-body card-lead" tabIndex={0} aria-label="History">
            {history.map((entry, place) => (
              <TimelineElement key={place} entry={entry} name={nameOf(type)} />
            ))}
          </ol>
        )}
      </main>
      {loading && <Loader />}
    </>
  );
}
