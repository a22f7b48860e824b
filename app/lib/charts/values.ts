import type { ArcElement, BarElement, Chart, Plugin } from 'chart.js';
import { textColorOn, token } from './colors';
import { spread } from './spread';

/** From a ring to its values: a slanted line, a straight one, and a space. */
const [SLANTED, STRAIGHT, SPACE] = [12, 6, 4];
/** A wide letter of the values. */
const LETTER = 8;

/** The room that a ring leaves at its sides for its values. */
export const roomBeside = (texts: readonly string[]): number =>
  Math.max(0, ...texts.map((text) => text.length * LETTER)) + SLANTED + STRAIGHT + SPACE;

/** Writes the value of each segment beside the ring, joined to it by a line. An empty one is left out. */
export const valuesBeside = (texts: readonly string[]): Plugin<'doughnut'> => ({
  id: 'values',
  afterDraw(chart) {
    const arcs = chart.getDatasetMeta(0).data as ArcElement[];
    const values = arcs.map(({ x, y, outerRadius, startAngle, endAngle }, index) => {
      const middle = (startAngle + endAngle) / 2;
      const side = Math.cos(middle) < 0 ? -1 : 1;
      return {
        text: texts[index] ?? '',
        side,
        from: { x: x + outerRadius * Math.cos(middle), y: y + outerRadius * Math.sin(middle) },
        bend: x + side * (outerRadius + SLANTED),
      };
    });
    for (const side of [-1, 1]) {
      const column = values
        .filter((value) => value.text && value.side === side)
        .sort((one, other) => one.from.y - other.from.y);
      const heights = column.map(({ from }) => from.y);
      for (const [index, y] of spread(heights, chart.height).entries()) {
        const value = column[index];
        if (value) writeJoined(chart, value, y);
      }
    }
  },
});

interface JoinedValue {
  text: string;
  /** -1 at the left, 1 at the right. */
  side: number;
  /** Where its segment ends. */
  from: { x: number; y: number };
  /** Where its line becomes straight. */
  bend: number;
}

function writeJoined({ ctx }: Chart<'doughnut'>, { text, side, from, bend }: JoinedValue, y: number): void {
  const end = bend + side * STRAIGHT;
  ctx.strokeStyle = token('--border');
  ctx.lineWidth = 1;
  ctx.beginPath();
  ctx.moveTo(from.x, from.y);
  ctx.lineTo(bend, y);
  ctx.lineTo(end, y);
  ctx.stroke();
  write(ctx, text, end + side * SPACE, y, { size: 13, align: side < 0 ? 'right' : 'left' });
}

/** Writes the value of each bar above it. */
export const valuesAbove = (texts: readonly string[]): Plugin<'bar'> => ({
  id: 'values',
  afterDraw(chart) {
    for (const [index, { x, y }] of chart.getDatasetMeta(0).data.entries()) {
      write(chart.ctx, texts[index] ?? '', x, y - 10, { size: 14 });
    }
  },
});

/** Writes the value of each part of a stacked bar into it, where there is room. */
export const valuesInside: Plugin<'bar'> = {
  id: 'values',
  afterDraw(chart) {
    for (const [place, { data }] of chart.data.datasets.entries()) {
      const color = textColorOn(place);
      for (const [index, bar] of (chart.getDatasetMeta(place).data as BarElement[]).entries()) {
        const { height } = bar.getProps(['height'], true);
        const middle = bar.y + height / 2;
        if (height >= 16) write(chart.ctx, String(data[index]), bar.x, middle, { size: 12, color });
      }
    }
  },
};

interface Style {
  size: number;
  align?: CanvasTextAlign;
  color?: string;
}

function write(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  { size, align = 'center', color = token('--ink') }: Style,
): void {
  ctx.font = `700 ${size}px ${token('--font')}`;
  ctx.textAlign = align;
  ctx.textBaseline = 'middle';
  ctx.fillStyle = color;
  ctx.fillText(text, x, y);
}
