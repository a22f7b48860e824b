import type { EditableForm } from '../../state_machine/editable_form';
import type { OrderLineState, OrdersState, OrderTerms } from './order_records';
import { Orders } from './orders';
import { transformTaxStringToCode } from './taxes';

/** The value of a field, whether it is shown or not. */
export const valueIn = (form: EditableForm, fieldId: string): unknown => form.getField(fieldId)?.value;

export const taxModeOf = (form: EditableForm): string | null =>
  transformTaxStringToCode(valueIn(form, 'tax_mode'));

/** Forms that leave the currency open are about rupees. */
export const currencyOf = (form: EditableForm): string => String(valueIn(form, 'currency_type') || 'INR');

export const termsOf = (form: EditableForm): OrderTerms => ({
  currency: currencyOf(form),
  taxMode: taxModeOf(form),
});

/** The order fields of a form, shown or not. */
export const orderFieldsOf = (form: EditableForm) =>
  form.fields.flatMap(({ object, element, isShown }) =>
    element instanceof Orders ? [{ object, orders: element, isShown }] : [],
  );

/** A hidden field keeps its lines, but they count in no total. */
export const shownOrdersOf = (form: EditableForm): OrdersState[] =>
  orderFieldsOf(form).flatMap(({ orders, isShown }) => (isShown ? [orders.getState()] : []));

export const shownLinesOf = (form: EditableForm): OrderLineState[] =>
  shownOrdersOf(form).flatMap(({ items }) => items);

/** The lines that can be added up: those that are priced in the order's currency. */
export const pricedLinesOf = (form: EditableForm): OrderLineState[] =>
  shownLinesOf(form).filter(({ currencyType }) => currencyType === currencyOf(form));
