/*
 * Draws one line of a split: the product, its quantity and, where the product lists some, the
 * installations. Each edit is sent over the bus with the line's index, and the panel redraws from
 * the state that comes back. A hint under the quantity tells of the coupons, worked out here from
 * the product and the typed text.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { amountOf } from '../../money';
import { isEmpty, recordsIn } from '../../values';
import { EntryChoice } from '../entry_choice';
import type { LineState } from '../line_field';
import { LinePanel, useOpenWhenLast } from '../line_panel';
import { NumberEntry } from '../number_entry';
import { RecordSelect } from '../record_select';
import { type SplitLine, type SplitProduct, wholePart } from './split_product';

const { putOrder, deleteOrder } = events.orderSplits;

interface Props {
  index: number;
  line: LineState<SplitLine>;
  isLast: boolean;
  /** What the line is for, once that is chosen. */
  product: SplitProduct | undefined;
  /** What no other line is for. */
  offered: readonly SplitProduct[];
}

/** One product of which a part goes to an outlet. */
export function ProductPanel({ index, line, isLast, product, offered }: Props) {
  const [isOpen, toggle] = useOpenWhenLast(isLast);
  const { productId, quantity, selectedInstallation } = line.entries;
  // Null or undefined leaves the place after the slash empty, while 0 is shown.
  const inHand = product?.total_quantity_in_hand;
  const installations = recordsIn<{ id: string; label: string }>(product?.installation_details);
  const hint = product && couponHint(product, quantity.value);
  return (
    <LinePanel
      index={index}
      missing={line.missing}
      title={product?.name || 'Product'}
      summary={product && `${quantity.value || 0} / ${inHand ?? ''}`}
      isOpen={isOpen}
      toggle={toggle}
      remove={() => {
        // Panels are keyed by index, so the toggle below flips the panel at this place, whichever
        // line stands there next. The model keeps an only line, whose open panel then just folds.
        BUS.trigger(deleteOrder, index);
        toggle();
      }}
    >
      <RecordSelect
        label="Product"
        records={offered}
        choice={productId}
        chosenName={product?.name}
        onChoose={(id) => BUS.trigger(putOrder, index, 'productId', id)}
      />
      <div>
        <NumberEntry
          label="Quantity"
          entry={quantity}
          onText={(text) => BUS.trigger(putOrder, index, 'quantity', text)}
        >
          {product && <span class="keep">{`/${inHand ?? ''} \u00a0\u00a0(Qty. in hand)`}</span>}
        </NumberEntry>
        {hint && <p class="tip">{hint}</p>}
      </div>
      {installations.length > 0 && (
        <EntryChoice
          caption="Installation Details:"
          choices={installations}
          entry={selectedInstallation}
          onChoose={(id) => BUS.trigger(putOrder, index, 'selectedInstallation', id)}
        />
      )}
    </LinePanel>
  );
}

/** What the outlet gets with the products: training, paid in coupons. */
function couponHint({ per_quantity_coupons, total_quantity_in_hand }: SplitProduct, quantity: unknown) {
  const perUnit = amountOf(per_quantity_coupons);
  // Less than one whole coupon gives no hint: "0" and 0.5 both come to 0.
  if (!perUnit || wholePart(per_quantity_coupons) === 0) return undefined;
  if (isEmpty(quantity)) return `Coupons per quantity: ${perUnit}`;
  // Only whole units are held against the stock, so 2.5 counts as 2.
  const units = wholePart(quantity);
  // The limit itself is included: 4 of 4 is in hand. A stock of null becomes 0 and a missing one
  // NaN, so neither lets any quantity through.
  const isInHand = units > 0 && units <= Number(total_quantity_in_hand);
  // Multiplies the quantity as typed, not the whole units: 3 coupons for 2.5 show as 7.5, where
  // the model's data has 6.
  return isInHand ? `${perUnit.times(amountOf(quantity) ?? 0)}\u00a0Coupons will be generated.` : undefined;
}
