import type { ChartOptions } from 'chart.js';
import { token } from './colors';

/** Which of an entry's fields its tip shows. */
export type TipField = 'value' | 'label';

/** Options of a doughnut. With `showTip` each segment's tip appears once the chart is drawn, and stays. */
export const doughnutOpts = (
  showTip = false,
  tipDisplayText: TipField = 'value',
): ChartOptions<'doughnut'> => ({
  ...common(showTip, tipDisplayText),
  cutout: '20%',
  elements: { arc: { borderWidth: 0 } },
});

/**
 * Options of bars and lines. With `showTip` each value of the first data set appears in the same way. Labels under
 * the axis are for charts without a legend.
 */
export const barchartOpts = (showTip = false, axisLabels = false): ChartOptions<'bar' | 'line'> => ({
  ...common(showTip, 'value'),
  layout: { padding: { top: showTip ? 20 : 4 } },
  datasets: { bar: { barPercentage: 1, categoryPercentage: 0.87, borderRadius: 4 } },
  scales: {
    x: {
      grid: { display: false },
      border: { color: token('--border') },
      ticks: { display: axisLabels, color: token('--ink-2') },
    },
    y: { display: false, beginAtZero: true },
  },
});

const common = (showTip: boolean, field: TipField) => ({
  responsive: true,
  maintainAspectRatio: false,
  animation: matchMedia('(prefers-reduced-motion: reduce)').matches
    ? (false as const)
    : { onComplete: ({ chart }: { chart: { draw(): void } }) => chart.draw() },
  plugins: { legend: { display: false }, tooltip: { enabled: false }, tips: { shown: showTip, field } },
});
