import { Hono } from 'hono';
import { type Customer, customers, findCustomer } from './customer_data';
import { daysFromNow } from './days';

/** What stands in a customer's account of one financial year. Debits are invoices, credits payments. */
interface Entry {
  type: 'credit' | 'debit' | 'journal';
  /** Days after the first of April. */
  day: number;
  description: string;
  amount: number;
}

/** From April to March, the present one first. */
const financialYears = Array.from({ length: 4 }, (_, back) => {
  const [year = 0, month = 0] = daysFromNow(0).split('-').map(Number);
  const start = (month < 4 ? year - 1 : year) - back;
  return { start, name: `${start}-${String(start + 1).slice(-2)}` };
});

const entry = (type: Entry['type'], day: number, description: string, amount: number): Entry => ({
  type,
  day,
  description,
  amount,
});

/** By year, the present one first. The third went by without a transaction, the fourth is before the first order. */
const entries: readonly (readonly Entry[])[] = [
  [
    entry('journal', 236, 'Rounding of the last invoice', 0),
    entry('credit', 214, 'Cheque 004417', 12_500),
    entry('debit', 190, 'Cloud backup for one year', 4_800),
    entry('credit', 41, 'Bank transfer', 18_000),
    entry('debit', 12, 'Annual service agreement', 23_600),
  ],
  [
    entry('credit', 301, 'Bank transfer', 35_400),
    entry('debit', 280, 'Retail Pro, three counters, with training at the shop', 53_100),
  ],
  [],
  [],
];

const EARLIER_BALANCE = 1_250;

/** Every sixth customer has bought nothing so far. */
const hasAccounts = (customer: Customer): boolean => customers.indexOf(customer) % 6 !== 2;

const rupees = (amount: number): string => amount.toLocaleString('en-IN');
const total = (list: readonly Entry[], type: Entry['type']): number =>
  list.reduce((sum, each) => sum + (each.type === type ? each.amount : 0), 0);
const owed = (list: readonly Entry[]): number => total(list, 'debit') - total(list, 'credit');
const dayOf = (start: number, day: number): string =>
  new Date(Date.UTC(start, 3, 1 + day)).toISOString().slice(0, 10);

function accountOf({ cust_id, since }: Customer, place: number) {
  const year = financialYears[place];
  const list = entries[place];
  if (!year || !list) return undefined;
  const opening = EARLIER_BALANCE + owed(entries.slice(place + 1).flat());
  const closing = opening + owed(list);
  const isBeforeFirstOrder = place === entries.length - 1;
  return {
    summary: isBeforeFirstOrder
      ? []
      : [
          { label: 'Outstanding', value: rupees(closing) },
          { label: 'Invoiced', value: rupees(total(list, 'debit')) },
          { label: 'Received', value: rupees(total(list, 'credit')) },
          { label: 'Opening balance', value: rupees(opening) },
          { label: 'Advance', value: '0' },
          { label: 'Discount', value: '2,360.50' },
        ],
    installation_details: [
      {
        product_name: 'Retail Pro, 3 counters',
        activation_date: since,
        expiry_date: daysFromNow(96),
        order_value: '23,600',
      },
      {
        product_name: 'Cloud Backup',
        activation_date: since,
        expiry_date: daysFromNow(-20),
        order_value: '',
      },
    ],
    financial_years: {
      values: financialYears.map(({ name }) => name),
      default_year: financialYears[0]?.name,
    },
    transactions: list.map(({ type, day, description, amount }, number) => ({
      type,
      date: dayOf(year.start, day),
      description,
      amount: rupees(amount),
      transaction_id: `${type === 'credit' ? 'RC' : 'IN'}-${cust_id.slice(2)}-${place}${number}`,
      entry_by: number % 2 ? 'Sneha Iyer' : 'Accounts, head office',
    })),
    opening_balance: { description: 'Opening Balance', amount: rupees(opening) },
    closing_balance: { description: 'Closing Balance', amount: rupees(closing) },
  };
}

const NO_ACCOUNTS = {
  summary: [],
  installation_details: [],
  financial_years: { values: [], default_year: '' },
  transactions: [],
  opening_balance: null,
  closing_balance: null,
};

/** What customers have bought, paid and still owe, by financial year. */
export const accounts = new Hono();

accounts.get('/vantro/account_summary.php', (c) => {
  const { cust_id, year } = c.req.query();
  const customer = findCustomer(cust_id);
  if (!customer) return c.json({ message: 'There is no such customer' }, 404);
  const place = year ? financialYears.findIndex(({ name }) => name === year) : 0;
  return c.json((hasAccounts(customer) && accountOf(customer, place)) || NO_ACCOUNTS);
});
