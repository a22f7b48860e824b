import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType } from '../../context/events/agile_cprr';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { AssessmentHistoryState } from '../models/assessment_history';
import { nameOf } from '../models/assessment_records';
import { openOwnHistory } from './open_history';
import { TimelineElement } from './timeline_element';

interface Props {
  type: AssessmentType;
  details: AssessmentHistoryState;
}

/** What was approved before, for whom the page that led here has asked. */
export function HistoryView({ type, details }: Props) {
  const { asked, loading } = details;
  // Nobody has asked after a restart, and the history may still be that of the other assessment.
  const isAsked = asked?.type === type;
  const history = isAsked ? details.history : [];
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {asked && !history && !loading && (
          <RetryNote
            message="Could not load the history. Check the network and try again."
            retry={() => BUS.trigger(events.agileCPRR.getHistory, asked.employeeId, type)}
          />
        )}
        {history?.length === 0 && !loading && (
          <EmptyState>
            No history yet!
            {!isAsked && (
              <button type="button" class="button quiet" onClick={() => openOwnHistory(type)}>
                Show my history
              </button>
            )}
          </EmptyState>
        )}
        {history && history.length > 0 && (
          <ol class="card card-body card-lead">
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
