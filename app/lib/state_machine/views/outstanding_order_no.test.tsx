/*
 * Tests the order select against a faked `fetch`: `open` draws the form for one customer and waits
 * for the answer, then the tests choose entries and compare what the form's feature was told.
 */
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { showForm } from './filled_form';

const orders = [
  { id: 12, name: 'SO-12', outstanding_amount: '500' },
  { id: 13, name: 'SO-13', outstanding_amount: '900' },
];

async function open(answer: () => Promise<Response>) {
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(answer);
  const form = showForm({ order: { type: 'outstanding_order_no', label: 'Order' } }, { custId: 'C-1' });
  // The request must have gone out before the timeout below can give its answer time to be read
  // and drawn.
  await act(async () => void (await vi.waitFor(() => expect(fetch).toHaveBeenCalled())));
  await act(() => new Promise((done) => setTimeout(done)));
  expect(String(fetch.mock.calls[0]?.[0])).toMatch(/get_customer_outstanding_details\.php\?cust_id=C-1$/);
  return form;
}

test("the customer's unpaid orders are offered, and a choice tells what is due", async () => {
  const form = await open(async () => Response.json(orders));
  expect(form.text()).not.toContain('Fetching...');
  form.choose('Order', 'SO-13');
  form.choose('Order', 'Select outstanding order');
  // The id 13 arrives as the text '13', together with that order's amount. The empty choice gives
  // an empty id and null for the amount.
  expect(form.orders()).toEqual([
    ['13', '900'],
    ['', null],
  ]);
});

test.each([
  ['a refusal', async () => new Response('{}', { status: 500 })],
  ['an answer of another shape', async () => Response.json({ message: 'none' })],
])('%s leaves the list as it was', async (_, answer) => {
  // After either answer the placeholder entry is still there. Its id is empty, so choosing it
  // counts as no order.
  const form = await open(answer);
  expect(form.text()).toContain('Fetching...');
  form.choose('Order', 'Fetching...');
  expect(form.orders()).toEqual([['', null]]);
});
