import type { ChartConfiguration } from 'chart.js';
import { useMemo } from 'preact/hooks';
import { Chart } from './chart';
import { chartColor } from './colors';
import { overAxis } from './options';
import { valuesInside } from './values';

/** What one colour stands for: its part of each column, in the order of the columns. */
export interface Part {
  readonly label: string;
  readonly values: readonly number[];
}

interface Props<Column extends { readonly label: string }, Layer extends Part> {
  /** What the chart is about. Its columns are read out after it. */
  title: string;
  /** Their labels stand under them. */
  columns: readonly Column[];
  /** From the bottom up. The legend lists them. */
  parts: readonly Layer[];
  /** Gets the column that was tapped, and the part of it. */
  onSelect?: (column: Column, part: Layer) => void;
}

/** Columns made of coloured parts, each with its value in it. */
export function StackedBarChart<Column extends { readonly label: string }, Layer extends Part>({
  title,
  columns,
  parts,
  onSelect,
}: Props<Column, Layer>) {
  const labels = columns.map(({ label }) => label);
  const values = parts.map((part) => part.values);
  // A new list with the same content doesn't take the chart from under the finger.
  const drawing = useMemo(() => stacked(labels, values), [JSON.stringify([labels, values])]);
  const select = (index: number, dataset: number) => {
    const [column, part] = [columns[index], parts[dataset]];
    if (column && part) onSelect?.(column, part);
  };
  return <Chart drawing={drawing} label={`${title}: ${labels.join(', ')}`} onSelect={select} />;
}

const stacked = (labels: string[], values: (readonly number[])[]): ChartConfiguration<'bar'> => ({
  type: 'bar',
  data: {
    labels,
    datasets: values.map((data, index) => ({
      data: [...data],
      backgroundColor: chartColor(index),
      barPercentage: 0.56,
      categoryPercentage: 1,
      stack: 'column',
    })),
  },
  options: overAxis({ axisLabels: true }),
  plugins: [valuesInside],
});
