import type { CustomerSummary } from '../../context/events/arguments';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { gotoUrl } from '../../routes';

/** The customer's name, and the way back to the list that the accounts were opened from. */
export const AccountSummaryHeader = ({ details }: { details: CustomerSummary | null }) => (
  <Bar start={<BackIcon onClick={details?.origin ? gotoUrl(details.origin, true) : undefined} />}>
    <BarTitle>{details?.cust_name || 'Account Summary'}</BarTitle>
  </Bar>
);
