/*
 * Draws one card for the earnings and one for the deductions of an incentive. Both are the same
 * ItemCard with other words and colours: it adds up the amounts, puts the total in its head and
 * passes the items on to the chart as entries. A tap on an item goes straight to the `onSelect` of
 * whoever draws the cards.
 */
import type { IncentiveItem } from '../../context/events/incentives';
import { Formatter } from '../../lib/formatter';
import { sumOf } from '../../lib/money';
import { recordsIn } from '../../lib/values';
import { itemEntries } from '../models/chart_entries';
import { EntriesChart } from './entries_chart';
import { FigureHead } from './figure_head';

interface Props {
  details: {
    readonly earnings?: readonly IncentiveItem[] | null;
    readonly deductions?: readonly IncentiveItem[] | null;
  };
  /** Opens an item. Without it they are only shown. */
  onSelect?: (item: IncentiveItem) => void;
}

/** What adds to an incentive, and what takes from it. */
export const ItemCards = ({ details: { earnings, deductions }, onSelect }: Props) => (
  <>
    <ItemCard
      title="EARNINGS(E):"
      style="good"
      items={recordsIn(earnings)}
      none="No Earnings Yet!"
      onSelect={onSelect}
    />
    <ItemCard
      title="DEDUCTIONS(D):"
      style="bad"
      items={recordsIn(deductions)}
      none="No Deductions Yet!"
      colorsReversed
      onSelect={onSelect}
    />
  </>
);

interface ItemCardProps {
  title: string;
  style: 'good' | 'bad';
  items: readonly IncentiveItem[];
  /** Said while they add up to nothing. */
  none: string;
  /**
   * Passed to itemEntries as `reversed`. The deductions set it, the earnings leave it at false.
   */
  colorsReversed?: boolean;
  onSelect: Props['onSelect'];
}

function ItemCard({ title, style, items, none, colorsReversed = false, onSelect }: ItemCardProps) {
  // The sum decides what is shown, not the number of items: amounts of 500 and -500 give 0, so the
  // head gets no figure and the chart gets the `none` text although there are two items.
  const total = sumOf(items.map(({ amount }) => amount)).toNumber();
  return (
    <section class="card">
      <FigureHead title={title} style={style} figure={total !== 0 && `₹ ${Formatter.wholeRupees(total)}`} />
      <div class="card-body">
        <EntriesChart
          title={title}
          entries={itemEntries(items, { reversed: colorsReversed })}
          none={total === 0 && none}
          onSelect={onSelect}
        />
      </div>
    </section>
  );
}
