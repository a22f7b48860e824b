import { History } from 'lucide-preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType, TeamAssessment } from '../../context/events/agile_cprr';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { AssessmentHistoryState } from '../models/assessment_history';
import { nameOf } from '../models/assessment_records';
import { ownId } from './open_history';
import { TimelineElement } from './timeline_element';

interface Props {
  type: AssessmentType;
  details: AssessmentHistoryState;
  /** Those whose histories the user can choose. */
  team: readonly TeamAssessment[] | undefined;
}

/** What was approved before, for whom the page that led here has asked. */
export function HistoryView({ type, details: { asked, history, loading }, team }: Props) {
  const load = (employeeId: string) => BUS.trigger(events.agileCPRR.getHistory, employeeId, type);
  useLayoutEffect(() => {
    // After a restart on this page nobody has asked, and it isn't known who was chosen.
    if (asked?.type !== type) load(ownId());
  }, [asked]);
  const chosen = String(asked?.employeeId);
  const member = team?.find(({ emp_id }) => String(emp_id) === chosen);
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {chosen === ownId() && <h2 class="cards-head">Your {nameOf(type)}</h2>}
        {member && (
          <h2 class="cards-head">
            {nameOf(type)} of {member.emp_name}
          </h2>
        )}
        {asked && !history && !loading && (
          <RetryNote
            message="Could not load the history. Check the network and try again."
            retry={() => load(asked.employeeId)}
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
