import { amountOf } from '../../money';
import type { PlainFieldState } from '../../state_machine/types';
import { FormField } from '../form_field';
import { Required } from '../validators';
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
}

export type UncheckedLineState = Omit<OrderLineState, 'valid'>;

export const orderLineState = ({ product, values, listPrice, ...form }: OrderLine): UncheckedLineState => ({
  ...form,
  product: required(product.id),
  quantity: requiredFigure(values.quantity),
  hours: requiredFigure(values.hours),
  sellingPrice: requiredFigure(values.sellingPrice),
  netAmount: requiredFigure(values.netAmount),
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

/** Whether nothing is missing that a line of any kind needs. */
export function isComplete(line: UncheckedLineState): boolean {
  const { product, quantity, sellingPrice, netAmount, hours, hoursSelectionRequired } = line;
  const needed = [product, quantity, sellingPrice, netAmount, ...(hoursSelectionRequired ? [hours] : [])];
  return needed.every(({ valid }) => valid);
}

/** No ids may also come as an empty text. */
const idsIn = (list: readonly Id[] | null | undefined): readonly Id[] => (Array.isArray(list) ? list : []);

const required = (value: unknown): PlainFieldState => new FormField(value, [Required()]).getState();

/** A text that is no number counts as none. */
const requiredFigure = (value: unknown): PlainFieldState => required(amountOf(value) && value);
