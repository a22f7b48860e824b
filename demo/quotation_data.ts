import type { OrderType } from '../app/lib/forms/quotations/order_records';
import { type Customer, customers, findCustomer } from './customer_data';
import { timeOn, timeText } from './days';
import { people } from './people';
import { pick } from './pick';
import { PRODUCTS } from './quotation_products';

/** One line, as the quotation's form submits it and gets it back. */
export interface Line {
  product: number;
  quantity: number | string;
  hours?: number | null;
  selling_price: number;
  /** Of one unit. */
  discount_value: number;
  net_amount: number;
  ref_server?: string[];
}

export interface Quotation {
  id: string;
  cust_id: string;
  datetime: string;
  /** Who made it, and asks for its approval. */
  by: string;
  /** "1" and "5" wait for an approval, "2" is with the customer, "3" was refused, "4" has become an order. */
  status: string | null;
  isCancelled: boolean;
  lines: Partial<Record<OrderType, Line[]>>;
  /** The answers to all other fields. */
  values: Record<string, unknown>;
}

const employees = people.filter(({ account }) => account === 'employee');

const FIRST_NUMBER = 20_931;
const STATUSES = ['2', '1', '2', '5', '4', '2', '3', null] as const;

function line(type: OrderType, place: number, discount = 0): Line {
  const { id, list_price } = pick(PRODUCTS[type], place);
  const selling_price = list_price - discount;
  return {
    product: id,
    quantity: 1,
    selling_price,
    discount_value: discount,
    net_amount: Math.round(selling_price * 118) / 100,
  };
}

/** Some were cancelled before they became orders, and every other one sells services, too. */
function quotation(number: number): Quotation {
  const hasServices = number % 2 === 0;
  const status = pick(STATUSES, number);
  return {
    id: `Q-${FIRST_NUMBER + number}`,
    cust_id: pick(customers, number * 7 + 1).cust_id,
    by: pick(employees, number).name,
    datetime: number === 58 ? '0000-00-00 00:00:00' : timeOn(number - 63, '11:30'),
    status,
    isCancelled: number % 11 === 9 && status !== '4',
    lines: {
      // These need no server.
      quotation_license_order: [
        line('quotation_license_order', (number % 3) * 2, number % 3 === 1 ? 500 : 0),
      ],
      ...(hasServices && {
        quotation_service_order: [line('quotation_service_order', 1 + (number % 4) / 2)],
      }),
    },
    values: { order_type: hasServices ? ['3', '4'] : ['3'], tax_mode: '4', currency_type: 'INR' },
  };
}

/** Everybody's quotations, the latest first. What users submit changes them. */
export const quotationBook: Quotation[] = Array.from({ length: 63 }, (_, number) => quotation(62 - number));

export const findQuotation = (id: unknown): Quotation | undefined =>
  quotationBook.find((quotation) => quotation.id === id);

/** Begins an empty one. */
export function addQuotation({ cust_id }: Customer, by: string): Quotation {
  const added: Quotation = {
    id: `Q-${FIRST_NUMBER + quotationBook.length}`,
    cust_id,
    datetime: timeText(Date.now()),
    by,
    status: null,
    isCancelled: false,
    lines: {},
    values: {},
  };
  quotationBook.unshift(added);
  return added;
}

export const customerOf = ({ cust_id }: Quotation): Customer => findCustomer(cust_id) as Customer;

export const linesOf = ({ lines }: Quotation): Line[] => Object.values(lines).flat();

const sum = (amounts: number[]): number =>
  Math.round(amounts.reduce((total, amount) => total + amount, 0) * 100) / 100;

export const netAmountOf = (quotation: Quotation): number =>
  sum([...linesOf(quotation).map((line) => line.net_amount), Number(quotation.values.expense_price ?? 0)]);

/** The sign of the currency in which it is priced. */
export const signOf = (currency: unknown): string => (currency === 'USD' ? '$' : 'Rs');

const nameOf = (product: number): string | undefined =>
  Object.values(PRODUCTS)
    .flat()
    .find(({ id }) => id === product)?.name;

/** A quotation as the list answers with it. */
export function rowOf(quotation: Quotation) {
  const { id, datetime, status, values } = quotation;
  const { cust_id, cust_name, cust_location, customer_contacts } = customerOf(quotation);
  const lines = linesOf(quotation);
  return {
    id,
    cust_id,
    cust_name,
    cust_location,
    customer_contacts,
    datetime,
    status,
    currency: signOf(values.currency_type),
    precision: 2,
    net_amount: netAmountOf(quotation),
    discount: sum(lines.map(({ discount_value }) => discount_value)),
    description: lines.map(({ quantity, product }) => `${quantity} × ${nameOf(product)}`).join(', '),
  };
}
