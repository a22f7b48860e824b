import {
  CircleAlert,
  FileText,
  Headset,
  type LucideIcon,
  MapPin,
  Navigation,
  Pencil,
  Wallet,
  Zap,
} from 'lucide-preact';
import { useState } from 'preact/hooks';
import { events } from '../../context/events';
import {
  editCustomer,
  locateCustomer,
  orderForPartner,
  quote,
  raiseSupport,
  showAccounts,
  takeAdhocAction,
} from '../../lib/customers/views/hand_over';
import { UserAuthorization } from '../../lib/user_authorization';
import { recordsIn } from '../../lib/values';
import { MoreDetails, type SheetAction } from '../../lib/views/more_details';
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
  const [outletId, chooseOutlet] = useState('');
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
  const may = (feature: string, access = 'write') => UserAuthorization.authorized(feature, access);
  const origin = `/${router.getRoute().join('/')}`;
  const returning = { ...orderSplit, origin, replayEvent: events.orderSplits.flushCache, args: [] };

  const offers: readonly [offered: boolean, LucideIcon, text: string, action: () => void][] = [
    [may('order_splits'), CircleAlert, 'Take Action', pickOutlet],
    [may('adhoc_action'), Zap, 'Adhoc Action', () => takeAdhocAction(returning)],
    [may('account_summary', 'read'), Wallet, 'Accounts', () => showAccounts({ ...orderSplit, origin })],
    [may('customers'), Pencil, 'Edit', () => editCustomer(returning)],
    [may('customers'), MapPin, 'Locate', () => locateCustomer(orderSplit)],
    [may('partners_orders'), Navigation, 'Partner Order', () => orderForPartner(returning)],
    [may('quotations'), FileText, 'Quotation', () => quote(returning)],
    [may('supports'), Headset, 'Support', () => raiseSupport(returning)],
  ];
  return offers.filter(([offered]) => offered).map(([, icon, text, action]) => ({ icon, text, action }));
}
