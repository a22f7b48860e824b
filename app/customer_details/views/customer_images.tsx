import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { SubViewHeader } from './sub_view_header';

interface Props {
  customers: CustomersState;
  options: RouteOptions;
}

/** The pictures of a detail, one at a time. */
export const CustomerImages = ({ customers }: Props) => (
  <SubViewHeader customerName={customers.expel.customerSummary?.cust_name} />
);
