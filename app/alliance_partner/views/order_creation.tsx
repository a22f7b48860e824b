/*
 * Draws the order page from the model's state and sends the user's actions back over the bus,
 * keeping no state of its own. Submitting the form looks up the number; the customer then appears
 * in a second card with either an order button or the reason why there is no trial. A loader
 * covers both requests.
 */
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { AddValidation } from '../../lib/views/add_validation';
import { classes } from '../../lib/views/classes';
import { Loader } from '../../lib/views/loader';
import { type AlliancePartnerState, canOrderTrial } from '../models/alliance_partner';
import { CustomerOfOrder } from './customer_of_order';
import { OrderNumber } from './order_number';
import './order_creation.css';

const { getCustomerDetails, createTrialOrder } = events.alliancePartner;

/** The home of alliance partners: they look up an order, and have a trial ordered for its customer. */
export function OrderCreation({ state }: { state: AlliancePartnerState }) {
  // `trials` is the key of the number box: going from 0 to 1 after an order replaces the box by a
  // new one.
  const { order_no, order_no_valid, customer_details: customer, loading, isOrdering, trials } = state;
  // Editing the number after a lookup turns this false while the customer stays on show: the order
  // button is disabled, and "View customer" is no longer quiet.
  const mayOrder = canOrderTrial(state);
  const number = useRef<HTMLInputElement>(null);
  // The cleanup runs once the customer has left the page or been replaced. Focus then rests on the
  // body only if the focused element was removed, so focus that is elsewhere isn't taken away.
  // Without a customer there is no cleanup, so opening the page moves no focus.
  useLayoutEffect(() => {
    if (!customer) return;
    return () => {
      // The button that was pressed has gone with the customer, and the next number is due.
      if (document.activeElement === document.body) number.current?.focus();
    };
  }, [customer]);
  return (
    <>
      <main
        class="page"
        data-ga-category="alliancePartner"
        data-ga-action="/order_creation"
        {...useMenuSwipe()}
      >
        <div class="order-creation cards">
          <section class="card">
            <form class="card-body card-lead fields" onSubmit={lookUp}>
              <p>Enter order number to view customer details.</p>
              <OrderNumber
                key={trials}
                number={order_no}
                isValid={order_no_valid}
                isFixed={isOrdering}
                input={number}
              />
              <button type="submit" class={classes('button', mayOrder && 'quiet')} disabled={!order_no_valid}>
                View customer
              </button>
            </form>
          </section>
          {customer && (
            <CustomerOfOrder customer={customer}>
              {customer.can_trial ? (
                <button
                  type="button"
                  class="button"
                  disabled={!mayOrder}
                  onClick={() => BUS.trigger(createTrialOrder)}
                >
                  Create Trial Order
                </button>
              ) : (
                <AddValidation errorMessages={customer.trial_fail_msg} isNews />
              )}
            </CustomerOfOrder>
          )}
        </div>
      </main>
      {loading && <Loader saving={isOrdering} />}
    </>
  );
}

/**
 * Keeps the browser from submitting the form itself, which would reload the page. The event
 * carries no number, since the model reads its own. While the submit button is disabled, Enter
 * doesn't submit either.
 */
function lookUp(event: SubmitEvent): void {
  event.preventDefault();
  BUS.trigger(getCustomerDetails);
}
