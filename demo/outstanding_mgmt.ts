/*
 * Sums up what customers owe on cards, by approval and by age of the invoice, and lists the
 * customers behind one card. A card carries its own condition, `holds`, and both the sum and the
 * list apply it to `debtors()`, so they agree. Debtors are derived anew on each call, whereas who
 * is pending is settled when the module loads; it is looked up by object identity, so it has to be
 * checked against the original customer, not a copy.
 */
import { Hono } from 'hono';
import type { OutstandingCard } from '../app/context/events/outstanding_mgmt';
import type { CardCustomer } from '../app/context/events/pd_activities';
import { Formatter } from '../app/lib/formatter';
import { customers } from './customer_data';

/** What customers owe, by approval and by age. */
export const outstanding = new Hono();

interface Debtor extends CardCustomer {
  /**
   * The number to add up, kept because `outstanding_amt` holds the formatted amount.
   */
  owed: number;
  approval: 'approved' | 'pending';
  invoice_age: number;
}

interface Card extends Pick<OutstandingCard, 'id' | 'summary' | 'type'> {
  holds: (debtor: Debtor) => boolean;
}

/** Of every third customer who owes something, that is yet to be approved. */
const pending = customers
  .filter(({ outstanding }) => outstanding > 0)
  .filter((_, number) => number % 3 === 1);

/** Those who owe something now. */
const debtors = (): Debtor[] =>
  customers
    .filter((customer) => customer.outstanding > 0)
    .map((customer) => ({
      ...customer,
      id: `O-${customer.cust_id}`,
      owed: customer.outstanding,
      outstanding_amt: Formatter.groupedRupees(customer.outstanding),
      approval: pending.includes(customer) ? 'pending' : 'approved',
      message: `Invoice of ${customer.invoice_age} days ago`,
    }));

/**
 * Both ends belong to the range, so the next card must start one day later: 30 days fall under
 * "30", 31 under "60".
 */
const ofAge = (id: string, summary: string, from: number, to: number): Card => ({
  id,
  summary,
  type: 'list',
  holds: ({ invoice_age: age }) => from <= age && age <= to,
});

const BY_APPROVAL: readonly Card[] = [
  { id: 'all', summary: 'Total outstanding', type: 'single', holds: () => true },
  { id: 'approved', summary: 'Approved', type: 'list', holds: ({ approval }) => approval === 'approved' },
  {
    id: 'pending',
    summary: 'Yet to be approved',
    type: 'list',
    holds: ({ approval }) => approval === 'pending',
  },
];
const BY_AGE: readonly Card[] = [
  ofAge('30', 'Up to 30 days', 0, 30),
  ofAge('60', '31 to 60 days', 31, 60),
  ofAge('90', '61 to 90 days', 61, 90),
  ofAge('older', 'Above 90 days', 91, Number.POSITIVE_INFINITY),
];

/**
 * Takes `holds` out, as a function has no place in a JSON answer. A sum of 0 becomes a plain "0"
 * without the rupee sign.
 */
const withFigure = ({ holds, ...card }: Card): OutstandingCard => {
  const sum = debtors()
    .filter(holds)
    .reduce((total, { owed }) => total + owed, 0);
  return { ...card, text: sum ? `₹${Formatter.groupedRupees(sum)}` : '0' };
};

outstanding.get('/vantro/outstanding_mgmt.php', (c) => {
  const { purpose, id, offset, page_size } = c.req.query();
  if (purpose === 'summary') {
    return c.json({ approval_wise: BY_APPROVAL.map(withFigure), age_wise: BY_AGE.map(withFigure) });
  }
  // Cards of both groups are searched by id together, so no id may occur twice across them. An
  // unknown id gives an empty list with a count of 0, not an error.
  const card = [...BY_APPROVAL, ...BY_AGE].find((each) => each.id === id);
  const found = card ? debtors().filter(card.holds) : [];
  const start = Number(offset);
  return c.json({ total_count: found.length, customer_list: found.slice(start, start + Number(page_size)) });
});
