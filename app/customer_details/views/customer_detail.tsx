import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { DetailBody } from './detail_body';
import { SubViewHeader } from './sub_view_header';

interface Props {
  customers: CustomersState;
  options: RouteOptions;
}

/** All that is known of a customer, and the way to take action. */
export function CustomerDetail({ customers: { expel }, options }: Props) {
  const { customerSummary: customer, detail } = expel;
  const takeAction = () => {
    if (!customer) return;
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
