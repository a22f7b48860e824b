/** The value of a design token, for what is drawn on a canvas. */
export const token = (name: string): string =>
  getComputedStyle(document.documentElement).getPropertyValue(name).trim();

const PALETTE = 8;

/** Position of an entry's colour among the chart tokens, from 1. Past the last the palette starts again. */
export const colorNumber = (index: number): number => (index % PALETTE) + 1;

export const chartColor = (index: number): string => token(`--chart-${colorNumber(index)}`);
