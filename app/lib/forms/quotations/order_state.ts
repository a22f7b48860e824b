/*
 * Builds the full state of one order line from its product, the figures put in and the terms of
 * the order. Each input becomes a field state that carries its own validity and messages, while
 * list price, discount, taxes and coupons are worked out or copied beside them. The figures pass
 * through amountOf first, so typed text that is no number ends up as a missing value. Nothing is
 * stored here: the same input gives the same state.
 */
import { amountOf } from '../../money';
import type { PlainFieldState } from '../../state_machine/types';
import { isEmpty } from '../../values';
import { named } from '../entry_state';
import { FormField } from '../form_field';
import { GreaterThan, Required, type Validator } from '../validators';
import { signOf } from './line_texts';
import type { Figure, Id, OrderLineState, QuotationProduct } from './order_records';
import { discountOf } from './prices';
import { taxesIn } from './taxes';

/** What is put into a line. Figures are numbers, or texts as they were typed. */
export interface OrderValues {
  readonly productId?: unknown;
  readonly quantity?: Figure;
  readonly hours?: Figure;
  readonly sellingPrice?: Figure;
  readonly netAmount?: Figure;
  readonly mappedServer?: Id | null;
  readonly refServer?: readonly Id[] | null;
  /** The price of one unit that follows from the installations of an ASA line. */
  readonly asaListPrice?: Figure;
}

interface OrderLine {
  readonly product: QuotationProduct;
  readonly values: OrderValues;
  readonly listPrice: number | null;
  readonly currencyType: string;
  readonly taxMode: string | null;
  /** That of the order, which may have changed since the product was chosen. */
  readonly orderCurrency: string;
  /** It is sold in whole units alone. */
  readonly isWhole: boolean;
}

export type UncheckedLineState = Omit<OrderLineState, 'problems' | 'missing'>;

/**
 * Whatever isn't taken out by name, such as currencyType and taxMode, goes straight into the
 * state; orderCurrency and isWhole only feed the checks. The discount uses the raw selling price,
 * so it is worked out even when the price field is refused for its currency.
 */
export const orderLineState = ({
  product,
  values,
  listPrice,
  orderCurrency,
  isWhole,
  ...form
}: OrderLine): UncheckedLineState => ({
  ...form,
  ...named({
    product: required(product.id),
    quantity: units(values.quantity, isWhole),
    hours: requiredFigure(values.hours),
    sellingPrice: price(values.sellingPrice, form.currencyType, orderCurrency),
    netAmount: requiredFigure(values.netAmount),
  }),
  productName: product.name,
  listPrice,
  ...discountOf(listPrice, values.sellingPrice),
  ...taxesIn(form.taxMode, product),
  gstType: product.gst_type,
  hoursSelectionRequired: Boolean(product.hours_selection_required),
  quantityNonEditable: Boolean(product.quantity_noneditable),
  trainingRequired: product.training_required === true,
  localCoupon: product.local_coupon ?? 0,
  exstationCoupon: product.exstation_coupon ?? 0,
  outstationCoupon: product.outstation_coupon ?? 0,
  onlineCoupon: product.online_coupon ?? 0,
  requiredServerType: idsIn(product.required_server_type),
  serverTypeId: product.server_type_id,
  mappedServer: values.mappedServer,
  refServer: idsIn(values.refServer),
});

/** No ids may also come as an empty text. */
const idsIn = (list: readonly Id[] | null | undefined): readonly Id[] => (Array.isArray(list) ? list : []);

/**
 * Required comes first, ahead of the checks that a caller adds.
 */
const required = (value: unknown, ...checks: Validator[]): PlainFieldState =>
  new FormField(value, [Required(), ...checks]).getState();

/** A text that is no number counts as none. */
const requiredFigure = (value: unknown, ...checks: Validator[]): PlainFieldState =>
  required(amountOf(value) && value, ...checks);

/**
 * An empty quantity passes the range check, so that requiredFigure reports it as missing. A 0 or
 * 0.5 is refused for each product, and 2.5 only where isWhole is set, as it differs from its
 * rounded self.
 */
function units(quantity: Figure, isWhole: boolean): PlainFieldState {
  const amount = amountOf(quantity);
  const isSold = !amount || (amount.gte(1) && (!isWhole || amount.eq(amount.round(0, 0))));
  return isSold
    ? requiredFigure(quantity)
    : { value: quantity, valid: false, messages: ['Quantities are whole numbers from 1'] };
}

function price(value: Figure, ofLine: string, ofOrder: string): PlainFieldState {
  const field = requiredFigure(value, GreaterThan(0, 'No price is below 0'));
  // An empty price keeps its own message about being required. Only a price that is there can be
  // in the wrong currency, and that message then replaces those of the field.
  if (ofLine === ofOrder || isEmpty(field.value)) return field;
  return {
    ...field,
    valid: false,
    messages: [`Priced in ${signOf(ofLine)}, not in ${signOf(ofOrder)}. Choose the product anew`],
  };
}
