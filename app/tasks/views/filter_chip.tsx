/*
 * Names the filter of a list in a chip, with a button that asks for the filter as a whole to be
 * cleared.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { TaskFilter } from '../models/records';
import './filter_chip.css';

const clear = () => BUS.trigger(events.tasks.clearFilter);

/** Says by what the list is filtered, and ends it. Of several parameters the first speaks for all. */
export function FilterChip({ filter }: { filter: TaskFilter }) {
  // With { assigned_to_id: 7 } the chip reads "Filter with assigned to id : 7". An empty filter
  // has no first entry, so no chip is drawn.
  const [parameter] = Object.entries(filter);
  if (!parameter) return null;
  const [key, value] = parameter;
  return (
    <p class="block">
      <span class="chip filter-chip">
        Filter with {key.replaceAll('_', ' ')} : {textOf(value)}
        <button type="button" class="chip-x" onClick={clear}>
          <span>×</span>
          <span class="spoken">Clear filter</span>
        </button>
      </span>
    </p>
  );
}

function textOf(value: unknown): string {
  // Each item goes through the same function, so [{ label: 'A' }, 3] becomes "A, 3".
  if (Array.isArray(value)) return value.map(textOf).join(', ');
  return String(value instanceof Object && 'label' in value ? value.label : value);
}
