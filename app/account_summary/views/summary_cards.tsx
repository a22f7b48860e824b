/*
 * Shows the year's figures above the installed products. An empty year swaps the figures for a
 * message but keeps the products.
 */
import { Figure } from '../../lib/views/figures';
import type { YearOfAccounts } from '../models/accounts';
import { InstalledProducts } from './installed_products';

interface Props {
  summary: YearOfAccounts['summary'];
  year: string | null;
}

/** The figures of the year, and what the customer has installed. */
export function SummaryCards({ summary: { cards, installed_products: products }, year }: Props) {
  // Null means that nothing has been received, so even "No Installation History!" would be
  // premature. An empty list goes on to the message.
  if (!cards) return null;
  return (
    <>
      {cards.length > 0 ? (
        <div class="figures">
          {cards.map(({ label, value }, place) => (
            <Figure key={place} value={`₹${value ?? ''}`} label={label} />
          ))}
        </div>
      ) : (
        <p class="card card-body card-lead">
          {year ? `No Accounts History for the Financial year ${year}` : 'No Accounts History!'}
        </p>
      )}
      <InstalledProducts products={products} />
    </>
  );
}
