/*
 * Offers a customer's orders in a select and passes a choice on over the bus. `useOrders` loads
 * the list anew for each `custId`; `choose` then looks the chosen id up in that list to send its
 * amount along. The choice isn't reported through the form's usual change handler.
 */
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { request } from '../../request';
import type { WidgetProps } from '../types';
import { ComboFor } from './combo_for';
import { controlProps, Field } from './field';
import { isSame, type OptionRecord } from './lib';

interface Order extends OptionRecord {
  readonly outstanding_amount?: string;
}

/**
 * Stands in the list until orders arrive. The empty id makes it count as no choice.
 */
const FETCHING: readonly Order[] = [{ id: '', name: 'Fetching...' }];

/** One of the customer's orders that aren't paid in full. The feature that owns the form fills in what is due. */
export function OutstandingOrderNo({ element, eventRoot }: WidgetProps) {
  const { value, custId } = element.element;
  const orders = useOrders(custId);
  const choose = (id: string) => {
    // An empty id must find nothing, though `isSame('', '')` would match the placeholder.
    // Otherwise ids compare as text, so '13' finds the order with the number 13.
    const order = orders.find((order) => id && isSame(order.id, id));
    if (eventRoot.updateOutstandingOrderNo) {
      BUS.trigger(eventRoot.updateOutstandingOrderNo, id, order?.outstanding_amount ?? null);
    }
  };
  return (
    <Field element={element}>
      <ComboFor
        {...controlProps(element)}
        options={orders}
        selectedVal={value}
        changeHandler={choose}
        placeholder="Select outstanding order"
      />
    </Field>
  );
}

function useOrders(custId: string | null | undefined): readonly Order[] {
  const [orders, setOrders] = useState(FETCHING);
  useEffect(() => {
    // When the customer changes, the former one's orders leave the list at once, before the new
    // answer is there.
    setOrders(FETCHING);
    const question = new AbortController();
    const { signal } = question;
    request<Order[]>('/vantro/get_customer_outstanding_details.php', {
      query: { cust_id: custId },
      signal,
    }).then((answer) => {
      // A refused answer, or one that is no list, leaves the placeholder in place. An answer that
      // comes after the customer changed is dropped.
      if (answer.ok && Array.isArray(answer.value) && !signal.aborted) setOrders(answer.value);
    });
    return () => question.abort();
  }, [custId]);
  return orders;
}
