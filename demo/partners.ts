/*
 * Handles orders placed through partners, and the upkeep of a partner's employees. Of an order
 * nothing is kept but a count, from which the next number follows. The employees live in their own
 * module, and the routes here just translate between it and the requests.
 */
import { Hono } from 'hono';
import { findCustomer } from './customer_data';
import { employeeForm, employeeRows, namesOf, saveEmployee } from './partner_employees';
import { partnerOrderForm } from './partner_order_form';
import { signOf } from './quotation_data';

/** What goes through partners: their orders for customers, and their own employees. */
export const partners = new Hono();

let orders = 0;
/**
 * Reads the count without raising it, so opening the form uses up no number. The form shows
 * PO-5101 until an order is accepted, and PO-5102 after that.
 */
const nextNumber = () => `PO-${5101 + orders}`;

partners.get('/vantro/partner_order_entry_meta_form.php', (c) => {
  const customer = findCustomer(c.req.query('cust_id'));
  if (!customer) return c.json({ message: 'There is no such customer' }, 404);
  const form = partnerOrderForm(customer, {
    id: 'order_book_limit',
    type: 'text',
    label: 'Order Book Limit',
    value: 100_000,
    disabled: true,
  });
  const number = { id: 'order_no', type: 'text', label: 'Order Number', value: nextNumber() };
  // The number is put before the other fields. It is for display: the submission works out its
  // number afresh, so it can differ if another order came in meanwhile.
  return c.json({ ...form, definitions: [{ ...number, state: 'on', disabled: true }, ...form.definitions] });
});

/** Takes the orders of dealers, too. */
partners.post('/vantro/partner_order_entry_submit.php', async (c) => {
  const { order_amount, order_book_limit, advance_amount, currency_type, cust_id } = await c.req.json();
  const sign = signOf(currency_type);
  // Falls back to the advance amount when no order book limit was sent, that is, when it is null
  // or undefined.
  const limit = order_book_limit ?? advance_amount;
  // Both sides are turned into numbers, since as text "9" would exceed "10". An amount equal to
  // the limit is accepted.
  if (limit && Number(order_amount) > Number(limit)) {
    return c.json({ message: `No order may cost more than ${sign} ${limit}` }, 400);
  }
  // Taken before the count goes up, so that the message names this order and not the next. A
  // refused order has returned by now and uses no number.
  const number = nextNumber();
  orders++;
  const buyer = findCustomer(cust_id)?.cust_name ?? 'your shop';
  return c.json({ message: `Order ${number} of ${sign} ${order_amount} for ${buyer} is entered` });
});

partners.get('/vantro/partners_employees_list.php', (c) => {
  const rows = employeeRows();
  return c.json({ total_count: rows.length, partners_employees_list: rows });
});

partners.get('/vantro/partners_employees_meta_form.php', (c) => c.json(employeeForm));

partners.get('/vantro/partner_employee_names.php', (c) =>
  c.json(namesOf(c.req.query('reports_to') ?? '').map((name) => ({ label: name, value: name }))),
);

partners.post('/vantro/partners_employees_submit.php', async (c) => {
  // These keys say whom and what the request is about. They are taken out so that the merge in
  // `saveEmployee` doesn't store them with the employee.
  const { employee_id, purpose: _purpose, id: _id, cust_id: _customer, ...values } = await c.req.json();
  const employee = saveEmployee(employee_id, values);
  if (!employee) return c.json({ message: 'This employee is no longer yours' }, 404);
  return c.json({ message: `${employee.name} is saved` });
});
