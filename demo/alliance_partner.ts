/*
 * Finds the customer behind an order number and orders trials for it. Both purposes go through the
 * same lookup and the same check for a refusal, so what can_trial tells is also what decides an
 * order. Ordered trials are remembered in memory by number.
 */
import { Hono } from 'hono';
import { customers } from './customer_data';
import { masterLists } from './master_lists';
import { REFUSED, UNKNOWN } from './trial_orders';

/** Who bought under an order number, and trial orders for them. */
export const alliancePartner = new Hono();

/**
 * Holds numbers in capitals, as orderOf returns them.
 */
const trials = new Set<string>();

/** Any number is somebody's. It means the same in small letters. */
function orderOf(number: string) {
  // The sum of the character codes picks the customer, so a number leads to the same one each
  // time. "AB1" gives 65 + 66 + 49 = 180, and with 50 customers that would be place 30.
  const place = [...number.toUpperCase()].reduce((sum, sign) => sum + sign.charCodeAt(0), 0);
  return { number: number.toUpperCase(), customer: customers[place % customers.length] };
}

/**
 * Expects the number in capitals. Undefined means that a trial can be ordered.
 */
const refusalOf = (number: string): string | undefined => {
  if (trials.has(number)) return 'A trial has been ordered already';
  return number.endsWith(REFUSED) ? 'The last trial ended less than a year ago' : undefined;
};

const nameOf = (list: string, id: string) => masterLists[list]?.find((entry) => entry.id === id)?.name;

alliancePartner.get('/vantro/alliance_partner.php', (c) => {
  const { orderNumber = '', purpose } = c.req.query();
  const { number, customer } = orderOf(orderNumber);
  if (!customer || number.endsWith(UNKNOWN)) return c.json({ message: 'Nobody has this order number' }, 404);
  const { cust_id, cust_name } = customer;
  const trial_fail_msg = refusalOf(number);
  if (purpose !== 'create_trial_order') {
    return c.json({
      cust_id,
      cust_name,
      asa_status: nameOf('asa_status', customer.asa_status),
      products: [nameOf('product', customer.product), 'Accounts'],
      can_trial: !trial_fail_msg,
      trial_fail_msg,
    });
  }
  if (trial_fail_msg) return c.json({ message: trial_fail_msg }, 409);
  // From here on the same number is refused, in small letters too.
  trials.add(number);
  return c.json({ message: `A trial is ordered for ${cust_name}` });
});
