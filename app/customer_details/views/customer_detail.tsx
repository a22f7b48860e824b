/*
 * Puts the detail of the customer in hand under a header that offers to take action. Loading,
 * viewing more and taking action leave as events on BUS, and the screen draws what expel holds.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { DetailBody } from '../../lib/customers/views/detail_body';
import { SubViewHeader } from '../../lib/customers/views/sub_view_header';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';

interface Props {
  customers: CustomersState;
  options: RouteOptions;
}

/** All that is known of a customer, and the way to take action. */
export function CustomerDetail({ customers: { expel }, options }: Props) {
  const { customerSummary: customer, detail } = expel;
  const takeAction = () => {
    if (!customer) return;
    // The form is asked for first, so that this is under way when the route turns to the screen
    // that draws it.
    BUS.trigger(events.customers.init_take_action, customer.cust_id);
    BUS.trigger(events.ui.route, '/customers/action');
  };
  return (
    <>
      <SubViewHeader customerName={customer?.cust_name} takeAction={takeAction} />
      <DetailBody
        detail={detail}
        load={() => customer && BUS.trigger(events.customers.detail, customer.cust_id, customer)}
        viewMore={events.customers.customer_details}
        custId={customer?.cust_id}
        routingOpts={options}
      />
    </>
  );
}
