/*
 * Draws text over the entries of a chart's first dataset. The plugin's hook picks the text and
 * anchor point of each entry, then hands arcs to the boxed writer and other elements to the plain
 * one. Both writers set the font through one helper, between save and restore, so their canvas
 * settings don't leak into later drawing.
 */
import { ArcElement, animator, type Chart, type ChartType, type Plugin } from 'chart.js';
import { token } from './colors';
import type { TipField } from './options';

interface TipOptions {
  shown: boolean;
  field: TipField;
}

declare module 'chart.js' {
  interface PluginOptionsByType<TType extends ChartType> {
    tips?: TipOptions;
  }
}

/** Writes each entry's value, or its label, on the chart once the opening animation is over. */
export const tips: Plugin<ChartType, TipOptions> = {
  id: 'tips',
  defaults: { shown: false, field: 'value' },
  afterDraw(chart, _drawing, { shown, field }) {
    if (!shown || animator.running(chart)) return;
    const { labels = [], datasets } = chart.data;
    for (const [index, element] of chart.getDatasetMeta(0).data.entries()) {
      // A missing entry becomes an empty string, while 0 is still written.
      const text = String((field === 'label' ? labels : datasets[0]?.data)?.[index] ?? '');
      const { x, y } = element.tooltipPosition(true);
      if (element instanceof ArcElement) writeInBox(chart, text, x ?? 0, y ?? 0);
      else writeAbove(chart, text, x ?? 0, y ?? 0);
    }
  },
};

function writeAbove({ ctx }: Chart, text: string, x: number, y: number): void {
  ctx.save();
  setFont(ctx, 14);
  ctx.fillStyle = token('--ink');
  ctx.fillText(text, x, y - 10);
  ctx.restore();
}

/** Text on a coloured segment needs a ground of its own. It stays inside the chart, however long it is. */
function writeInBox({ ctx, width }: Chart, text: string, x: number, y: number): void {
  ctx.save();
  setFont(ctx, 12);
  // Measuring uses the current font, so the font has to be set before this.
  const half = ctx.measureText(text).width / 2 + 6;
  // In a chart 200 wide, a half of 30 moves x = 190 to 170.
  const middle = Math.max(half, Math.min(x, width - half));
  ctx.fillStyle = 'rgba(0, 0, 0, 0.6)';
  ctx.beginPath();
  ctx.roundRect(middle - half, y - 10, half * 2, 20, 4);
  ctx.fill();
  ctx.fillStyle = token('--surface');
  ctx.fillText(text, middle, y + 1);
  ctx.restore();
}

function setFont(ctx: CanvasRenderingContext2D, size: number): void {
  ctx.font = `700 ${size}px ${token('--font')}`;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
}
