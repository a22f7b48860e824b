import { useMemo } from 'preact/hooks';
import { Chart } from './chart';
import { chartColor } from './colors';
import { barchartOpts, doughnutOpts, type TipField } from './options';

export interface ChartEntry {
  readonly label: string;
  readonly value: number;
  /** Its place in the palette, when entries around it are left out. */
  readonly color?: number;
}

interface Props<Entry extends ChartEntry> {
  /** What the chart is about. Its entries are read out after it. */
  title: string;
  /** Keep the list's identity while nothing in it changes: each new one is drawn from the start. */
  entries: readonly Entry[];
  onSelect?: (entry: Entry) => void;
}

/** One segment per entry, with its value or label on it. */
export function DoughnutChart<Entry extends ChartEntry>(props: Props<Entry> & { tip?: TipField }) {
  const { tip } = props;
  const options = useMemo(() => doughnutOpts(true, tip), [tip]);
  return <Chart type="doughnut" options={options} {...useEntries(props)} />;
}

/** One bar per entry, with its value above it. The labels belong into the legend. */
export function BarChart<Entry extends ChartEntry>(props: Props<Entry>) {
  const options = useMemo(() => barchartOpts(true), []);
  return <Chart type="bar" options={options} {...useEntries(props)} />;
}

function useEntries<Entry extends ChartEntry>({ title, entries, onSelect }: Props<Entry>) {
  const data = useMemo(
    () => ({
      labels: entries.map(({ label }) => label),
      datasets: [
        {
          data: entries.map(({ value }) => value),
          backgroundColor: entries.map(({ color }, index) => chartColor(color ?? index)),
        },
      ],
    }),
    [entries],
  );
  return {
    data,
    label: `${title}: ${entries.map(({ label, value }) => `${label} ${value}`).join(', ')}`,
    onSelect: (index: number) => {
      const entry = entries[index];
      if (entry) onSelect?.(entry);
    },
  };
}
