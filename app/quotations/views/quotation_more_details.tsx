/*
 * Builds the sheet for one quotation. A table of permission, icon, label and handler goes through
 * `actionsOf`, and CustomerSheet gets the result. Take Action and Order go through `open`, which
 * hands the record to a form and then changes the route; the other handlers use helpers shared
 * with other customer lists.
 */
import { Headset, Pencil, ShoppingCart, Zap } from 'lucide-preact';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import type { QuotationMode } from '../../context/events/quotations';
import { actionsOf, may } from '../../lib/customers/views/customer_offers';
import { CustomerSheet } from '../../lib/customers/views/customer_sheet';
import { editCustomer, raiseSupport, takeAdhocAction } from '../../lib/customers/views/hand_over';
import { TakeAction } from '../../lib/views/take_action';
import { router } from '../../routes';
import type { QuotationListRow } from '../models/quotation_records';

const { initTakeAction, convertToOrder, list } = events.quotations;

const INDEX = '/quotations/index';
/** The quotation has become an order. */
const CONVERTED = '4';

interface Props {
  quotation: QuotationListRow;
  close: () => void;
}

/** The sheet about one quotation: what it is, whom to call, and what can be done. */
export function QuotationMoreDetails({ quotation, close }: Props) {
  const wayBack = { origin: INDEX };
  // The status is compared as text, so 4 and '4' both count as converted. That takes away Take
  // Action alone; the other entries depend on their permission.
  const mayChange = may('quotations') && String(quotation.status) !== CONVERTED;

  const actions = actionsOf([
    [
      mayChange,
      TakeAction,
      'Take Action',
      () => open(quotation, initTakeAction, 'edit', '/quotations/action'),
    ],
    [may('adhoc_action'), Zap, 'Adhoc Action', () => takeAdhocAction(quotation, wayBack)],
    [may('customers'), Pencil, 'Edit', () => editCustomer(quotation, { ...wayBack, replayEvent: list })],
    [may('supports'), Headset, 'Support', () => raiseSupport(quotation)],
    [
      may('convert_to_order'),
      ShoppingCart,
      'Order',
      () =>
        open(quotation, convertToOrder.initTakeAction, 'convert_to_order', '/quotations/convert_to_order'),
    ],
  ]);
  return <CustomerSheet customer={quotation} actions={actions} closeHandler={close} />;
}

/** Opens a form that leads back to here. */
function open(
  quotation: QuotationListRow,
  form: EventName<[record: CustomerSummary, mode: QuotationMode]>,
  mode: QuotationMode,
  route: string,
): void {
  // The way back is read from the route before the next line changes it. The parts `quotations`
  // and `index`, for example, give `/quotations/index`.
  BUS.trigger(form, { ...quotation, wayBack: { origin: `/${router.getRoute().join('/')}` } }, mode);
  BUS.trigger(events.ui.route, route);
}
