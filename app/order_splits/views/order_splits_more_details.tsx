/*
 * Shows the sheet about one customer and swaps it for the outlet picker once the user takes the
 * first action. The isPicking state decides which of the two is drawn, and closing the picker
 * leads back to the sheet. The actions are put together anew at each drawing, from the current
 * route and the customer's record.
 */
import { useState } from 'preact/hooks';
import { events } from '../../context/events';
import { firstOffers, lastOffers, may, offeredActionsOf } from '../../lib/customers/views/customer_offers';
import { recordsIn } from '../../lib/values';
import { MoreDetails, type SheetAction } from '../../lib/views/more_details';
import { TakeAction } from '../../lib/views/take_action';
import { router } from '../../routes';
import type { HeldProduct, OrderSplitRecord } from '../models/order_split_records';
import { OutletPicker } from './outlet_picker';

interface Props {
  orderSplit: OrderSplitRecord;
  close: () => void;
  accountsLoading: boolean;
}

/** The sheet about one customer: what they hold, and what can be done. The first of it is to pick an outlet. */
export function OrderSplitsMoreDetails({ orderSplit, close, accountsLoading }: Props) {
  const { cust_id, cust_name, total_quantity_in_hand, products } = orderSplit;
  const [isPicking, setPicking] = useState(false);
  // Kept here and not in the picker, which is unmounted when it closes: opened again, it still has
  // the last choice. An empty text means that none was made.
  const [outletId, chooseOutlet] = useState('');
  // Must stay below both useState calls, since hooks have to run in the same order at each
  // drawing.
  if (isPicking) {
    return (
      <OutletPicker
        orderSplit={orderSplit}
        outletId={outletId}
        onChoose={chooseOutlet}
        close={() => setPicking(false)}
      />
    );
  }
  return (
    <MoreDetails
      title={`${cust_id} - ${cust_name ?? ''}`}
      actions={actionsFor(orderSplit, () => setPicking(true))}
      closeHandler={close}
      loading={accountsLoading}
    >
      <p>Total quantity: {total_quantity_in_hand}</p>
      <table class="table">
        <thead>
          <tr>
            <th>Product</th>
            <th>qty</th>
          </tr>
        </thead>
        <tbody>
          {recordsIn<HeldProduct>(products).map(({ name, quantity_in_hand }, place) => (
            <tr key={place}>
              <td>{name}</td>
              <td>{quantity_in_hand}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </MoreDetails>
  );
}

/** What the user may do. The first of it is the sheet's own action, whichever that is. */
function actionsFor(orderSplit: OrderSplitRecord, pickOutlet: () => void): SheetAction[] {
  // The route parts 'order_splits' and 'index' give '/order_splits/index'.
  const origin = `/${router.getRoute().join('/')}`;
  // Both groups of offers get the same way back: the page they were opened from, and the event
  // that flushes the cache of this feature.
  const wayBack = { origin, replayEvent: events.orderSplits.flushCache };
  return offeredActionsOf([
    [may('order_splits'), TakeAction, 'Take Action', pickOutlet],
    ...firstOffers(orderSplit, wayBack),
    ...lastOffers(orderSplit, wayBack),
  ]);
}
