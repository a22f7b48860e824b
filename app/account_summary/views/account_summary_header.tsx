import type { CustomerSummary } from '../../context/events/arguments';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { gotoUrl } from '../../routes';

/** The customer's name, and the way back to the list that the accounts were opened from. */
export function AccountSummaryHeader({ details }: { details: CustomerSummary | null }) {
  const { origin } = details?.wayBack ?? {};
  return (
    <Bar start={<BackIcon onClick={origin ? gotoUrl(origin, true) : undefined} />}>
      <BarTitle>{details?.cust_name || 'Account Summary'}</BarTitle>
    </Bar>
  );
}
