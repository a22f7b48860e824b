/*
 * Connects the shared history view to a dashboard: loading goes out as the detail event with the
 * whole customer, further pages as customer_details, and the outcome comes back in the detail
 * prop.
 */
import { BUS } from '../../../context/bus';
import type { CardCustomer } from '../../../context/events/pd_activities';
import type { RouteOptions } from '../../../routes';
import type { Detail } from '../../customers/detail_groups';
import { DetailBody } from '../../customers/views/detail_body';
import { useMenuSwipe } from '../../sidebar/menu_swipe';
import type { Dashboard } from '../dashboard';

interface Props {
  dashboard: Dashboard;
  /**
   * The history is asked for by its cust_id, not by the id of its row.
   */
  customer: CardCustomer;
  detail: Detail;
  options: RouteOptions;
}

/** The history of one of the customers behind a card. */
export const CustomerDetail = ({ dashboard, customer, detail, options }: Props) => (
  <div {...useMenuSwipe()} data-ga-category={dashboard.page} data-ga-action="index/detail">
    <DetailBody
      detail={detail}
      load={() => BUS.trigger(dashboard.eventRoot.detail, customer)}
      viewMore={dashboard.eventRoot.customer_details}
      custId={customer.cust_id}
      routingOpts={options}
    />
  </div>
);
