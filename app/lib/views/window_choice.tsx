import { useState } from 'preact/hooks';
import type { WindowFilter } from '../../context/events/arguments';
import { classes } from './classes';
import { DateRange } from './date_range';
import './slideable.css';

const RANGE = 'range';

interface Props {
  /** The named times by their ids, in the order of their buttons. "range" opens the two dates. */
  windows: Readonly<Record<string, string>>;
  /** The one in force. */
  chosen: WindowFilter;
  onChoose: (window: WindowFilter) => void;
}

/** Buttons for the times that a dashboard can show. They stand in the panel of a `Filter`. */
export function WindowChoice({ windows, chosen, onChoose }: Props) {
  const [choice, setChoice] = useState(chosen.window);
  const choose = (window: string) => {
    setChoice(window);
    if (window !== RANGE) onChoose({ window });
  };
  return (
    <>
      <div class="filter">
        <div class="segments">
          {Object.entries(windows).map(([id, label]) => (
            <button
              key={id}
              type="button"
              class={classes('segment', id === choice && 'active')}
              aria-pressed={id === choice}
              onClick={() => choose(id)}
            >
              {label}
            </button>
          ))}
        </div>
      </div>
      <div class={classes('slideable', choice === RANGE && 'open')}>
        <DateRange range={chosen} onChoose={(range) => onChoose({ window: RANGE, ...range })} />
      </div>
    </>
  );
}
