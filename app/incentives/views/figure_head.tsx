interface Props {
  title: string;
  /** The colour of the figure. */
  style: 'good' | 'bad' | 'blue';
  figure: string | number | null | undefined | false;
}

/** The head of a card: what it is about, and the sum of it. */
export const FigureHead = ({ title, style, figure }: Props) => (
  <h2 class="card-head">
    <span class="card-title">{title}</span> {figure !== false && <span class={style}>{figure}</span>}
  </h2>
);
