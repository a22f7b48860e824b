import { memo } from 'preact/compat';
import { classes } from '../../lib/views/classes';
import { type CardProps, KitCardFactory, type SummaryCard } from './kit_card_factory';
import './summary_cards.css';

const COLORS = ['blue', 'lavendar', 'pink', 'brown', 'purple'];

interface Props extends Partial<Omit<CardProps, 'card'>> {
  cards: readonly SummaryCard[];
}

/** Summary cards, whose figures lead on. New cards fade in, also in place of others: the key has them drawn afresh. */
export const KitCardGrid = memo(({ cards, ...common }: Props) => (
  <div class="figures" key={cards}>
    {cards.map((card, index) => (
      <Card
        key={index}
        color={COLORS[index % COLORS.length]}
        index={index}
        submitAttributes={{ key: card.key, item_key: card.item_key }}
        {...common}
        card={card}
      />
    ))}
  </div>
));

const Card = (props: CardProps) => (
  <section class={classes('figure flagged summary-card', props.color, props.card.type === 'list' && 'whole')}>
    <h2 class="figure-title">{props.card.root_label}</h2>
    {KitCardFactory.cardFor(props)}
  </section>
);
