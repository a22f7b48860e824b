/*
 * Draws the card of a customer who was found, with whatever the caller puts below the details,
 * such as an order button or the reason against a trial.
 */
import type { ComponentChildren } from 'preact';
import { Pair } from '../../lib/views/pair';
import type { CustomerOfOrder as Customer } from '../models/alliance_partner';

interface Props {
  customer: Customer;
  /** What can be done for the customer. */
  children: ComponentChildren;
}

/** Who bought under the order number, and what they have. */
export function CustomerOfOrder({ customer, children }: Props) {
  const { cust_name, cust_id, asa_status } = customer;
  // Null or missing products become an empty list, and the whole "Installed Products:" pair is
  // then left out. Rows are keyed by place, so a product listed twice does no harm.
  const products = Array.isArray(customer.products) ? customer.products : [];
  return (
    <section class="card">
      <h2 class="card-head">CUSTOMER DETAILS</h2>
      <div class="card-body fields">
        <b>{cust_name}</b>
        <dl>
          <Pair label="Cust Id:">{cust_id}</Pair>
          <Pair label="ALR status:">{asa_status}</Pair>
          {products.length > 0 && (
            <Pair label="Installed Products:" under>
              {products.map((product, place) => (
                <p key={place}>-&gt; {product}</p>
              ))}
            </Pair>
          )}
        </dl>
        {children}
      </div>
    </section>
  );
}
