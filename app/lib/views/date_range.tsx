import { RotateCcw } from 'lucide-preact';
import { useState } from 'preact/hooks';
import type { DateWindow } from '../../context/events/arguments';
import { DateBox } from '../state_machine/views/date_box';
import { BarIcon } from './bar_icon';
import { classes } from './classes';

interface Props {
  range?: DateWindow | null;
  /** Gets both days. */
  onChoose: (range: { from_date: string; to_date: string }) => void;
  /** Takes the choice back. */
  onReset?: () => void;
}

/** The first and the last day of what a list shows. It stands in the panel of a `Filter`. */
export function DateRange({ range, onChoose, onReset }: Props) {
  const [from_date, setFrom] = useState(range?.from_date ?? '');
  const [to_date, setTo] = useState(range?.to_date ?? '');
  const isReady = Boolean(from_date && to_date && from_date <= to_date);
  // The keyboard goes on to the button only if that is ready by then.
  const from = <DateBox label="From" aria-label="From" value={from_date} onPick={setFrom} hearsEveryKey />;
  return (
    <div class="filter">
      {onReset ? (
        <div class="filter-last">
          {from}
          <BarIcon label="Reset" icon={RotateCcw} onClick={onReset} />
        </div>
      ) : (
        from
      )}
      <div class="filter-last">
        <DateBox label="To" aria-label="To" value={to_date} onPick={setTo} hearsEveryKey />
        <GoButton ready={isReady} onClick={() => onChoose({ from_date, to_date })} />
      </div>
    </div>
  );
}

/** Applies what was chosen in a panel. */
export const GoButton = ({ ready = true, onClick }: { ready?: boolean; onClick: () => void }) => (
  <button type="button" class={classes('button', !ready && 'disabled')} disabled={!ready} onClick={onClick}>
    GO
  </button>
);
