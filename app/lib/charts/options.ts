import type { ChartOptions } from 'chart.js';
import { token } from './colors';

/** What all charts have in common. They stand still: on a slow phone an opening animation only holds them up. */
const COMMON = {
  responsive: true,
  maintainAspectRatio: false,
  animation: false,
  plugins: { legend: { display: false }, tooltip: { enabled: false } },
} as const;

/** A ring of coloured segments, parted by white lines, with room at its sides. */
export const ring = (sides: number): ChartOptions<'doughnut'> => ({
  ...COMMON,
  cutout: '20%',
  layout: { padding: { left: sides, right: sides, top: 18, bottom: 18 } },
  elements: { arc: { borderWidth: 2, borderColor: token('--surface') } },
});

/** Bars or a line over a single axis. */
export const overAxis = ({ top = 4 } = {}) =>
  ({
    ...COMMON,
    layout: { padding: { top } },
    scales: {
      x: {
        grid: { display: false, tickLength: 2 },
        border: { color: token('--border') },
        ticks: { display: false },
      },
      y: { display: false, beginAtZero: true },
    },
  }) satisfies ChartOptions<'bar' | 'line'>;
