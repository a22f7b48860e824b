import { User } from 'lucide-preact';
import { NoRecord } from '../../lib/views/no_record';

/** Stands in place of a screen that is opened by its address, with nobody chosen. */
export const NoCustomer = () => (
  <NoRecord title="Dealers" icon={User} missing="customer" listAddress="/dealers" wayOut="Show the cards" />
);
