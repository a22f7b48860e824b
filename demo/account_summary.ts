import dayjs from 'dayjs';
import { Hono } from 'hono';
import { type Customer, customers, findCustomer, isNewLead } from './customer_data';
import { daysFromNow } from './days';
import { masterLists } from './master_lists';
import { paymentsOf } from './payments';

/** What stands in a customer's account of one financial year. Debits are invoices, credits payments. */
interface Entry {
  type: 'credit' | 'debit' | 'journal';
  /** As "2025-03-05". */
  date: string;
  description: string;
  amount: number;
}

/** From April to March, the present one first. */
const financialYears = Array.from({ length: 4 }, (_, back) => {
  const [year = 0, month = 0] = daysFromNow(0).split('-').map(Number);
  const start = (month < 4 ? year - 1 : year) - back;
  return { name: `${start}-${String(start + 1).slice(-2)}`, firstDay: `${start}-04-01` };
});

/** A day of a financial year, by how much of it has passed then. No day of the present one is still to come. */
function dayIn(back: number, part: number): string {
  const firstDay = dayjs(financialYears[back]?.firstDay);
  const lastDay = back === 0 ? dayjs() : firstDay.add(1, 'year').subtract(1, 'day');
  return firstDay.add(Math.floor(lastDay.diff(firstDay, 'day') * part), 'day').format('YYYY-MM-DD');
}

const entry = (type: Entry['type'], date: string, description: string, amount: number): Entry => ({
  type,
  date,
  description,
  amount,
});

/** All is paid but for the latest invoice, of which users take payments. */
function latestEntries(customer: Customer): Entry[] {
  const payments = paymentsOf(customer);
  const invoiced = payments.reduce((sum, { amount }) => sum + amount, customer.outstanding);
  if (invoiced === 0) return [entry('journal', dayIn(0, 0.9), 'Rounding of the last invoice', 0)];
  const day = [daysFromNow(-customer.invoice_age), dayIn(0, 0)].sort().at(-1) ?? '';
  return [
    ...payments.map(({ date, amount }) => entry('credit', date, 'Payment for the latest invoice', amount)),
    entry('debit', day, 'One more counter, with training', invoiced),
  ];
}

/** By year, the present one first. The third went by without a transaction, the fourth is before the first order. */
const entriesOf = (customer: Customer): Entry[][] => [
  [
    ...latestEntries(customer),
    entry('credit', dayIn(0, 0.6), 'Cheque 004417', 4_800),
    entry('debit', dayIn(0, 0.5), 'Cloud backup for one year', 4_800),
    entry('credit', dayIn(0, 0.2), 'Bank transfer', 23_600),
    entry('debit', dayIn(0, 0.1), 'Annual service agreement', 23_600),
  ].sort((one, other) => other.date.localeCompare(one.date)),
  [
    entry('credit', dayIn(1, 0.8), 'Bank transfer', 53_100),
    entry('debit', dayIn(1, 0.7), `${productOf(customer)}, with training at the shop`, 53_100),
  ],
  [],
  [],
];

const productOf = ({ product }: Customer): string =>
  `${masterLists.product?.find(({ id }) => id === product)?.name}, 3 counters`;

/** Every sixth customer has bought nothing so far, as new leads have. */
const hasAccounts = (customer: Customer): boolean =>
  customers.indexOf(customer) % 6 !== 2 && !isNewLead(customer);

/** A year after the latest service agreement. */
export const renewalOf = (customer: Customer): string | undefined =>
  hasAccounts(customer) ? dayjs(dayIn(0, 0.1)).add(1, 'year').format('YYYY-MM-DD') : undefined;

const rupees = (amount: number): string => amount.toLocaleString('en-IN');
const total = (list: readonly Entry[], type: Entry['type']): number =>
  list.reduce((sum, each) => sum + (each.type === type ? each.amount : 0), 0);
const owed = (list: readonly Entry[]): number => total(list, 'debit') - total(list, 'credit');

function accountOf(customer: Customer, place: number) {
  const entries = entriesOf(customer);
  const list = entries[place];
  if (!list) return undefined;
  const opening = owed(entries.slice(place + 1).flat());
  const closing = opening + owed(list);
  const isBeforeFirstOrder = place === entries.length - 1;
  const { cust_id, since } = customer;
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
        product_name: productOf(customer),
        activation_date: since,
        expiry_date: renewalOf(customer),
        order_value: '23,600',
      },
      {
        product_name: 'Mobile Orders, trial',
        activation_date: daysFromNow(-50),
        expiry_date: daysFromNow(-20),
        order_value: '',
      },
    ],
    financial_years: {
      values: financialYears.map(({ name }) => name),
      default_year: financialYears[0]?.name,
    },
    transactions: list.map(({ type, date, description, amount }, number) => ({
      type,
      date,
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
