import { Banknote } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { slabStyle } from './slab_style';

interface Props {
  slab: string | null | undefined;
  /** The incentive as it is written, without the rupee sign. */
  incentive: string;
  /** The slab's name, and what belongs beside it. */
  name: ComponentChildren;
  greeting: string | null | undefined;
  /** How the incentive comes about, in paragraphs. */
  children: ComponentChildren;
}

/** What the month pays, in the colour of the slab that was reached. */
export const SlabCard = ({ slab, incentive, name, greeting, children }: Props) => (
  <section class={`card slab ${slabStyle(slab)}`}>
    <div class="slab-head">
      <span class="row-icon approved">
        <Banknote />
      </span>
      <p class="slab-amount">₹ {incentive}</p>
      <b class="caps">{name}</b>
    </div>
    {children}
    <p>{greeting}</p>
  </section>
);
