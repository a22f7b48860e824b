import { Check } from 'lucide-preact';
import { useEffect, useRef } from 'preact/hooks';
import { Loader } from '../../lib/views/loader';
import type { ReportChecksState } from '../models/report_checks';
import { ValidationChecks } from './validation_checks';

interface Props {
  details: ReportChecksState;
}

/** Tiles that tell what is still to be done for the report date, and lead there. */
export function ValidationsCheck({ details: { validations, selectedDate, loading } }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  useEffect(() => panel.current?.scrollIntoView(), []);
  return (
    <div class="checks" ref={panel}>
      {ValidationChecks.map(({ id, label, icon: Icon, open }) => {
        const count = validations[id];
        if (count === undefined) return null;
        return (
          <button key={id} type="button" class="check" onClick={() => count && open(selectedDate ?? '')}>
            <Icon />
            {label} <Mark count={count} word={id === 'tomorrow_plan' ? '!' : undefined} />
          </button>
        );
      })}
      {loading && <Loader />}
    </div>
  );
}

/** The word stands in place of a number that says nothing. */
function Mark({ count, word = String(count).padStart(2, '0') }: { count: number; word?: string }) {
  if (count) return <span class="check-mark">{word}</span>;
  return (
    <span class="check-mark done" role="img" aria-label="done">
      <Check />
    </span>
  );
}
