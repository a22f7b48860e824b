/*
 * Lists quotations, hands out their forms and takes in what is sent back. Status steers what may
 * happen: saving sets '1' when a line has a discount and '2' otherwise, an approval request sets
 * '2' or '3', and conversion needs '2' and sets '4'. From then on the submit route refuses
 * changes, as it does for a cancelled quotation. A quotation or customer that is needed but not
 * found ends in the same 404.
 */
import { type Context, Hono } from 'hono';
import { findCustomer } from './customer_data';
import { addQuotation, customerOf, findQuotation, linesOf, quotationBook, rowOf } from './quotation_data';
import { conversionForm, quotationForm } from './quotation_forms';
import { isOrderType } from './quotation_products';
import { signedIn } from './session';

export const quotations = new Hono();

const unknown = (c: Context) => c.json({ message: 'There is no such quotation' }, 404);

quotations.get('/vantro/quotation_list.php', (c) => {
  const { offset, page_size, search_text = '', include_ctor, cancelled } = c.req.query();
  const text = search_text.toLowerCase();
  // Status and cancellation are tested on the quotation itself, the search on the row, which
  // carries cust_name. Without the cancelled parameter the list holds those that aren't cancelled,
  // and an empty search text matches every row.
  const found = quotationBook
    .filter(({ isCancelled }) => isCancelled === (cancelled === 'true'))
    .filter(({ status }) => status !== '4' || include_ctor === 'true')
    .map(rowOf)
    .filter(({ id, cust_name }) => [id, cust_name].some((name) => name.toLowerCase().includes(text)));
  // The count is taken before the cut: with 25 found, offset 20 and page_size 10 return the last 5
  // and a total_count of 25.
  const start = Number(offset);
  return c.json({ total_count: found.length, quotation_list: found.slice(start, start + Number(page_size)) });
});

quotations.get('/vantro/quotation_meta_form.php', (c) => {
  const { quotation_no, purpose, cust_id } = c.req.query();
  const quotation = findQuotation(quotation_no);
  const customer = findCustomer(cust_id);
  // No quotation_no means a new quotation. One that is given but not found is an error, not a
  // reason to start a new one.
  if (!customer || (quotation_no && !quotation)) return unknown(c);
  return c.json(quotationForm(customer, quotation, purpose));
});

quotations.post('/vantro/quotations_submit.php', async (c) => {
  // The named fields are taken out so that they don't end up among the stored values.
  const { quotation_no, action_type, purpose, id, cust_id, decision, ...answers } = await c.req.json();
  const customer = findCustomer(cust_id);
  const known = findQuotation(quotation_no);
  if (!customer || (quotation_no && !known)) return unknown(c);
  if (known?.isCancelled || known?.status === '4') {
    return c.json({ message: `${known.id} can no longer be changed` }, 400);
  }
  // Comes after the checks, so a refused request doesn't add a quotation.
  const quotation = known ?? addQuotation(customer, signedIn(c).name);
  // Lines and values are replaced as a whole, so a field that is missing from the answers is gone
  // afterwards.
  const entries = Object.entries(answers);
  quotation.lines = Object.fromEntries(entries.filter(([field]) => isOrderType(field)));
  quotation.values = Object.fromEntries(entries.filter(([field]) => !isOrderType(field)));

  // The answers are already stored at this point, whichever way the decision goes. Anything but
  // 'approve', even no decision, rejects.
  if (purpose === 'approval') {
    quotation.status = decision === 'approve' ? '2' : '3';
    return c.json({ message: `${quotation.id} is ${decision === 'approve' ? 'approved' : 'rejected'}` });
  }
  // Whoever gives a discount waits for an approval.
  quotation.status = linesOf(quotation).some(({ discount_value }) => discount_value > 0) ? '1' : '2';
  return c.json({ message: `${quotation.id} for ${customer.cust_name} is saved` });
});

quotations.get('/vantro/convert_order_meta_form.php', (c) => {
  const quotation = findQuotation(c.req.query('quotation_no'));
  return quotation ? c.json(conversionForm(quotation)) : unknown(c);
});

quotations.post('/vantro/order_conversion_submit.php', async (c) => {
  const quotation = findQuotation((await c.req.json()).quotation_no);
  if (!quotation) return unknown(c);
  // This also stops a second conversion, since the first has moved the status on to '4'.
  if (quotation.status !== '2') {
    return c.json({ message: `${quotation.id} has to be approved and sent before it becomes an order` }, 400);
  }
  quotation.status = '4';
  return c.json({ message: `${quotation.id} of ${customerOf(quotation).cust_name} is now an order` });
});
