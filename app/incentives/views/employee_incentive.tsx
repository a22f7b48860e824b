/*
 * Draws the user's own month from the figures handed to it: the heading, the card of the slab and
 * the cards of the items. It keeps no state. A chosen item is passed on with the month shown, so
 * that both travel together.
 */
import type { MonthOfYear } from '../../context/events/arguments';
import { Formatter } from '../../lib/formatter';
import type { IncentiveSummary } from '../models/incentive_records';
import { ItemCards } from './item_cards';
import { openItem } from './open_item';
import { SlabCard } from './slab_card';

interface Props {
  details: IncentiveSummary;
  /** The month that is shown. What the items open is about the same. */
  filterData: MonthOfYear;
}

/** What the user's own work pays for the month, and why. */
export const EmployeeIncentive = ({ details, filterData }: Props) => {
  const { month, slab, slab_name, slab_dtl, perc, incentive, bucket, greeting_text } = details;
  // The text "0" and the number 0 both count as below the slabs. A missing slab becomes
  // "undefined" or "null", and so gets the line with the percentage.
  const isBelowSlabs = String(slab) === '0';
  return (
    <>
      <h2 class="cards-head">{month}</h2>
      <SlabCard
        slab={slab}
        incentive={Formatter.wholeRupees(incentive)}
        name={slab_name}
        greeting={greeting_text}
      >
        {isBelowSlabs ? (
          <p class="bad">₹ {Formatter.wholeRupees(slab_dtl?.[1])} more to earn incentive!</p>
        ) : (
          <p>
            Incentive: <b>{perc}</b> <span class="row-date">of Bucket</span>
          </p>
        )}
        <p>
          Bucket: <b>₹ {Formatter.wholeRupees(bucket)}</b> <span class="row-date">(E - D)</span>
        </p>
      </SlabCard>
      <ItemCards details={details} onSelect={(item) => openItem(item, filterData)} />
    </>
  );
};
