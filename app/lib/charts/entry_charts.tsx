import type { ChartConfiguration } from 'chart.js';
import { useMemo } from 'preact/hooks';
import { Chart, type Kind } from './chart';
import { chartColor, token } from './colors';
import { type ChartEntry, shownValue } from './entries';
import { overAxis, ring } from './options';
import { roomBeside, valuesAbove, valuesBeside } from './values';

interface Props<Entry extends ChartEntry> {
  /** What the chart is about. Its entries are read out after it. */
  title: string;
  entries: readonly Entry[];
  /** Gets the entry that was tapped. Give the legend the same. */
  onSelect?: (entry: Entry) => void;
}

/** One segment for each entry, with its value beside the ring. An entry of 0 has neither. */
export const DoughnutChart = <Entry extends ChartEntry>(props: Props<Entry>) => (
  <EntryChart {...props} draw={doughnut} tall />
);

/** One bar for each entry, with its value above it. The labels belong into the legend. */
export const BarChart = <Entry extends ChartEntry>(props: Props<Entry>) => (
  <EntryChart {...props} draw={bars} />
);

/** A line with a point for each entry, in the entry's colour. */
export const LineChart = <Entry extends ChartEntry>(props: Props<Entry>) => (
  <EntryChart {...props} draw={line} />
);

interface Drawn {
  values: number[];
  texts: string[];
  /** Their places in the palette. */
  colors: number[];
}

interface EntryChartProps<Entry extends ChartEntry, Type extends Kind> extends Props<Entry> {
  draw: (entries: Drawn) => ChartConfiguration<Type>;
  tall?: boolean;
}

function EntryChart<Entry extends ChartEntry, Type extends Kind>(props: EntryChartProps<Entry, Type>) {
  const { title, entries, onSelect, draw, tall } = props;
  const drawn = {
    values: entries.map(({ value }) => value),
    texts: entries.map(shownValue),
    colors: entries.map(({ color }, index) => color ?? index),
  };
  // A new list with the same content doesn't take the chart from under the finger.
  const drawing = useMemo(() => draw(drawn), [draw, JSON.stringify(drawn)]);
  const select = (index: number) => {
    const entry = entries[index];
    if (entry && !entry.inert) onSelect?.(entry);
  };
  const words = entries.map((entry) => `${entry.label} ${shownValue(entry)}`).join(', ');
  return <Chart drawing={drawing} label={`${title}: ${words}`} tall={tall} onSelect={select} />;
}

function doughnut({ values, texts, colors }: Drawn): ChartConfiguration<'doughnut'> {
  const shown = texts.map((text, index) => (values[index] ? text : ''));
  return {
    type: 'doughnut',
    data: { datasets: [{ data: values, backgroundColor: colors.map(chartColor) }] },
    options: ring(roomBeside(shown)),
    plugins: [valuesBeside(shown)],
  };
}

const bars = ({ values, texts, colors }: Drawn): ChartConfiguration<'bar'> => ({
  type: 'bar',
  data: {
    labels: values.map(() => ''),
    datasets: [
      {
        data: values,
        backgroundColor: colors.map(chartColor),
        barPercentage: 1,
        categoryPercentage: 0.87,
        borderRadius: 4,
      },
    ],
  },
  options: overAxis({ top: 20 }),
  plugins: [valuesAbove(texts)],
});

const line = ({ values, colors }: Drawn): ChartConfiguration<'line'> => ({
  type: 'line',
  data: {
    labels: values.map(() => ''),
    datasets: [
      {
        data: values,
        borderColor: token('--neutral-ink'),
        borderWidth: 2,
        backgroundColor: token('--neutral-tint'),
        fill: 'origin',
        pointBackgroundColor: colors.map(chartColor),
        pointBorderColor: token('--surface'),
        pointBorderWidth: 2,
        pointRadius: 8,
        pointHitRadius: 20,
        clip: false,
      },
    ],
  },
  options: overAxis({ top: 10 }),
});
