import { User } from 'lucide-preact';
import { NoRecord } from '../../lib/views/no_record';

/** What an address shows that leads to no customer. */
export const NoCustomer = () => (
  <NoRecord title="Customers" icon={User} missing="customer" listAddress="/customers/index" />
);
