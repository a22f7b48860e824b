import { ChevronRight } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { colorNumber } from './colors';
import './legend.css';

interface LegendEntry {
  readonly label: string;
  readonly value?: number;
  readonly text?: string;
  readonly color?: number;
  readonly inert?: boolean;
}

interface Props<Entry extends LegendEntry> {
  /** The entries of the chart, or the parts of its columns. */
  entries: readonly Entry[];
  /** Opens what the chart opens for the entry. */
  onSelect?: (entry: Entry) => void;
  /** An entry's words, when they aren't its label and value. */
  children?: (entry: Entry) => ComponentChildren;
  /** One entry a line, with an arrow where it opens something. */
  lines?: boolean;
}

/** Names the colours of a chart, and is the way to its entries for those who can't hit a thin segment. */
export const Legend = <Entry extends LegendEntry>({
  entries,
  onSelect,
  children = wordsOf,
  lines = false,
}: Props<Entry>) => (
  <ul class={lines ? 'legend lines' : 'legend'}>
    {entries.map((entry, index) => {
      const content = (
        <>
          <i class={`swatch c${colorNumber(entry.color ?? index)}`} />
          <span>{children(entry)}</span>
        </>
      );
      return (
        <li key={index}>
          {onSelect && !entry.inert ? (
            <button type="button" class="legend-item" onClick={() => onSelect(entry)}>
              {content}
              {lines && <ChevronRight />}
            </button>
          ) : (
            <span class="legend-item">{content}</span>
          )}
        </li>
      );
    })}
  </ul>
);

const wordsOf = ({ label, value, text }: LegendEntry): string =>
  value === undefined ? label : `${label}: ${text ?? value}`;
