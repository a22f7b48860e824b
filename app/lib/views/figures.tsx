import { Check, Flag } from 'lucide-preact';
import type { ComponentChildren, ComponentProps } from 'preact';
import { classes } from './classes';
import './figures.css';

interface FigureProps extends Omit<ComponentProps<'button'>, 'class' | 'value' | 'label'> {
  value: string | number;
  label?: string;
  /** Lines under the label. */
  children?: ComponentChildren;
  /** Opens what is behind the figure. Without it the card can't be tapped. */
  onClick?: () => void;
  /** "active" while the page shows what is behind it, "whole" over both columns. */
  class?: string;
  /** Its place among the colours of the cards, when it isn't its place among its neighbours. */
  color?: number;
}

/** A card with one large figure. It stands in `.figures`, where the cards take turns with five colours. */
export function Figure({ value, label, children, class: style, color, onClick, ...rest }: FigureProps) {
  const look = {
    class: classes('figure', style),
    style: color === undefined ? undefined : cardColors(color),
  };
  const content = (
    <>
      <FigureValue>{value}</FigureValue>
      {label && <span class="figure-label">{label}</span>}
      {children}
    </>
  );
  if (!onClick) return <div {...look}>{content}</div>;
  return (
    <button type="button" {...rest} {...look} onClick={onClick}>
      {content}
    </button>
  );
}

const cardColors = (color: number) => {
  const number = (color % 5) + 1;
  return { background: `var(--card-${number})`, color: `var(--card-${number}-ink)` };
};

/** A long figure is set smaller, so that it stays on one line. */
export const FigureValue = ({ children }: { children: string | number }) => (
  <span class={classes('figure-value', String(children).length > 8 && 'long')}>{children}</span>
);

const FLAGS = {
  G: { style: 'approved', meaning: 'Green' },
  A: { style: 'pending', meaning: 'Amber' },
  R: { style: 'rejected', meaning: 'Red' },
} as const;

interface QualityFlagProps {
  /** How good the figures are; without a flag when the server sent another or none. */
  flag?: string | null;
}

export function QualityFlag({ flag }: QualityFlagProps) {
  const mark = FLAGS[flag as keyof typeof FLAGS];
  if (!mark) return null;
  return (
    <span class={`flag ${mark.style}`} role="img" aria-label={mark.meaning}>
      <Flag />
      {flag}
    </span>
  );
}

interface FlaggedFigureProps extends QualityFlagProps {
  title: string;
  value?: string | number;
  label?: string;
  /** Several figures side by side in place of the one. */
  items?: readonly { readonly label: string; readonly value: string | number }[];
}

/** A card of `.figures` that has a title, a flag, and one figure or several. */
export function FlaggedFigure({ title, flag, value, label, items }: FlaggedFigureProps) {
  return (
    <section class={classes('figure flagged', items && 'whole')}>
      <h2 class="figure-title">{title}</h2>
      <QualityFlag flag={flag} />
      {value !== undefined && <FigureValue>{value}</FigureValue>}
      {label && <span class="figure-label">{label}</span>}
      {items && (
        <dl class="figure-items">
          {items.map((item) => (
            <div key={item.label}>
              <dd>{item.value}</dd>
              <dt>{item.label}</dt>
            </div>
          ))}
        </dl>
      )}
    </section>
  );
}

interface CounterProps {
  label: string;
  /** The counts side by side. When all are 0, a check mark says that nothing waits. */
  counts: readonly {
    readonly label: string;
    readonly value: string | number;
    readonly onClick: () => void;
  }[];
}

/** Small counts of one kind of work. It stands in `.counters`. */
export const Counter = ({ label, counts }: CounterProps) => (
  <section class="counter" aria-label={label}>
    {counts.every(({ value }) => Number(value) === 0) ? (
      <p class="counter-done" role="img" aria-label="Nothing waits">
        <Check />
      </p>
    ) : (
      counts.map((count) => (
        <button key={count.label} type="button" class="counter-cell" onClick={count.onClick}>
          <b>{count.value}</b>
          {count.label}
        </button>
      ))
    )}
    <h2 class="counter-label">{label}</h2>
  </section>
);
