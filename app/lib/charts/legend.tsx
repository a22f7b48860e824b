import { colorNumber } from './colors';
import type { ChartEntry } from './entry_charts';

interface Props<Entry extends ChartEntry> {
  entries: readonly Entry[];
  onSelect?: (entry: Entry) => void;
  /** An entry's words, when they aren't its label and value. */
  text?: (entry: Entry) => string;
}

/** Names the colours of a chart, and is the way to its entries for those who can't hit a thin segment. */
export const Legend = <Entry extends ChartEntry>({
  entries,
  onSelect,
  text = ({ label, value }) => `${label}: ${value}`,
}: Props<Entry>) => (
  <ul class="legend">
    {entries.map((entry, index) => {
      const content = (
        <>
          <i class={`swatch c${colorNumber(entry.color ?? index)}`} />
          {text(entry)}
        </>
      );
      return (
        <li key={index}>
          {onSelect ? (
            <button type="button" class="legend-item" onClick={() => onSelect(entry)}>
              {content}
            </button>
          ) : (
            <span class="legend-item">{content}</span>
          )}
        </li>
      );
    })}
  </ul>
);
