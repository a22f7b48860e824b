/*
 * Draws a tile for each check that has a count, and a note if there is none, if the check failed
 * or if no date is chosen. Order, labels and targets come from ValidationChecks, while counts,
 * date and flags come from the props. A tap passes the date on to the tile's open function, and a
 * retry asks again for the same date.
 */
import { Check, ListChecks } from 'lucide-preact';
import { useEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { ReportChecksState } from '../models/report_checks';
import { ValidationChecks } from './validation_checks';

interface Props {
  details: ReportChecksState;
}

/** Tiles that tell what is still to be done for the report date, and lead there. They have their place at any time. */
export function ValidationsCheck({ details }: Props) {
  const { validations, selectedDate, loading, failed } = details;
  const panel = useRef<HTMLDivElement>(null);
  // A count of 0 keeps its tile, which is then marked as done. Only an id that is not in the
  // validations has none.
  const checks = ValidationChecks.filter(({ id }) => validations[id] !== undefined);
  const hasChecks = checks.length > 0;
  // Depends on whether there are tiles, not on their counts, so the page scrolls when the first
  // ones appear and stays put when a number changes.
  useEffect(() => {
    if (hasChecks) panel.current?.scrollIntoView();
  }, [hasChecks]);
  return (
    <div class="checks" ref={panel}>
      {checks.map(({ id, label, icon: Icon, open }) => {
        // A count of null is taken as 0, and at 0 a tap on the tile does nothing.
        const count = validations[id] ?? 0;
        return (
          <button key={id} type="button" class="check" onClick={() => count && open(selectedDate ?? '')}>
            <Icon />
            {label} <Mark count={count} word={id === 'tomorrow_plan' ? '!' : undefined} />
          </button>
        );
      })}
      {failed && (
        <RetryNote
          message="Could not check what is still to be done."
          retry={() => BUS.trigger(events.daily_reports.validationsCheck, selectedDate)}
        />
      )}
      {!hasChecks && !loading && !failed && (
        <p class="blank">
          <ListChecks />
          {selectedDate
            ? 'There is nothing to check for this date.'
            : 'Choose the report date to see what is still to be done for it.'}
        </p>
      )}
      {loading && <Loader />}
    </div>
  );
}

/** The word stands in place of a number that says nothing. */
function Mark({ count, word = String(count).padStart(2, '0') }: { count: number; word?: string }) {
  // A count of 3 reads 03 and 12 stays 12. A given word replaces the number, but not the tick that
  // stands for 0.
  if (count) return <span class="check-mark">{word}</span>;
  return (
    <span class="check-mark done" role="img" aria-label="done">
      <Check />
    </span>
  );
}
