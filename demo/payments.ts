import type { Customer } from './customer_data';
import { daysFromNow } from './days';

interface Payment {
  /** As "2025-03-05". */
  date: string;
  amount: number;
}

const payments = new Map<Customer, Payment[]>();

/** What a customer has paid of the latest invoice since the server started. */
export const paymentsOf = (customer: Customer): readonly Payment[] => payments.get(customer) ?? [];

export function pay(customer: Customer, amount: number): void {
  payments.set(customer, [...paymentsOf(customer), { date: daysFromNow(0), amount }]);
  customer.outstanding = Math.max(0, customer.outstanding - amount);
}
