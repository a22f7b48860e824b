import type { ChartConfiguration } from 'chart.js';
import { useMemo } from 'preact/hooks';
import { Chart } from './chart';
import { chartColor } from './colors';
import { overAxis } from './options';
import { valuesInside } from './values';
import './stacked_bars.css';

/** What one colour stands for: its part of each column, in the order of the columns. */
interface Part {
  readonly label: string;
  readonly values: readonly number[];
}

interface Props<Column extends { readonly label: string }> {
  /** What the chart is about. Its columns are read out after it. */
  title: string;
  columns: readonly Column[];
  /** From the bottom up. The legend lists them. */
  parts: readonly Part[];
  /** The legend names the columns, so nothing stands under them. */
  unlabelled?: boolean;
  /** Gets the column that was tapped, or whose label was. */
  onSelect?: (column: Column) => void;
}

/** Columns made of coloured parts, each with its value in it. */
export function StackedBarChart<Column extends { readonly label: string }>({
  title,
  columns,
  parts,
  unlabelled = false,
  onSelect,
}: Props<Column>) {
  const labels = columns.map(({ label }) => label);
  const values = parts.map((part) => part.values);
  // A new list with the same content doesn't take the chart from under the finger.
  const drawing = useMemo(() => stacked(labels, values), [JSON.stringify([labels, values])]);
  const select = (index: number) => {
    const column = columns[index];
    if (column) onSelect?.(column);
  };
  return (
    <>
      <Chart drawing={drawing} label={`${title}: ${labels.join(', ')}`} onSelect={select} />
      {!unlabelled && <ColumnLabels columns={columns} onSelect={onSelect} />}
    </>
  );
}

/** They do what their columns do, which can be too low to hit, or missing where the chart can't be drawn. */
const ColumnLabels = <Column extends { readonly label: string }>({
  columns,
  onSelect,
}: Pick<Props<Column>, 'columns' | 'onSelect'>) => (
  <ul class="column-labels">
    {columns.map((column, index) => (
      <li key={index}>
        {onSelect ? (
          <button type="button" class="column-label" onClick={() => onSelect(column)}>
            {column.label}
          </button>
        ) : (
          <p class="column-label">{column.label}</p>
        )}
      </li>
    ))}
  </ul>
);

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
  options: overAxis(),
  plugins: [valuesInside],
});
