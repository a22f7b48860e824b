/** The value of a design token, for what is drawn on a canvas. */
export const token = (name: string): string =>
  getComputedStyle(document.documentElement).getPropertyValue(name).trim();

const PALETTE = 11;
/** The colours on which dark text reads better than white. */
const LIGHT = [2, 5, 7, 9, 10, 11];

/** Number of an entry's colour among the design's, from 1. Past the last the palette starts again. */
export const colorNumber = (index: number): number => (index % PALETTE) + 1;

export const chartColor = (index: number): string => token(`--c${colorNumber(index)}`);

/** The colour of text that stands on an entry's own colour. */
export const textColorOn = (index: number): string =>
  token(LIGHT.includes(colorNumber(index)) ? '--ink' : '--surface');
