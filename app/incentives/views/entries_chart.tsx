import { DoughnutChart } from '../../lib/charts/entry_charts';
import { Legend } from '../../lib/charts/legend';
import { type EntryOf, partsOfWhole } from '../models/chart_entries';

interface Props<Subject> {
  title: string;
  entries: readonly EntryOf<Subject>[];
  /** Stands in place of the chart when there is nothing to draw. */
  none: string | false;
  onSelect?: (subject: Subject) => void;
}

/** Amounts as parts of their sum. The chart and its legend open the same. */
export function EntriesChart<Subject>({ title, entries, none, onSelect }: Props<Subject>) {
  const select = onSelect && (({ subject }: EntryOf<Subject>) => onSelect(subject));
  const parts = partsOfWhole(entries);
  return (
    <>
      {none && <p class="tip">{none}</p>}
      {!none && parts.length > 0 && <DoughnutChart title={title} entries={parts} onSelect={select} />}
      <Legend entries={entries} onSelect={select} lines>
        {({ label, text }) => (
          <b>
            {label}: <span class="keep">₹ {text}</span>
          </b>
        )}
      </Legend>
    </>
  );
}
