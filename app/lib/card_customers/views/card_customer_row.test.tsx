/*
 * Renders one row into a list outside the page and compares the texts it shows, in order, with
 * those expected for a customer with few, empty or many fields.
 */
import { render } from 'preact';
import { expect, test } from 'vitest';
import type { CardCustomer } from '../../../context/events/pd_activities';
import { CardCustomerRow } from './card_customer_row';

const CUSTOMER = { id: '1', cust_id: 'C-1', cust_name: 'Kaveri Silks' };

function linesOf(customer: Partial<CardCustomer>): string[] {
  const list = document.createElement('ul');
  const nothing = () => {};
  render(
    <CardCustomerRow
      customer={{ ...CUSTOMER, ...customer }}
      page="pd_activities"
      showMore={nothing}
      showHistory={nothing}
    />,
    list,
  );
  // The parts come in document order, whatever the order of the selectors, so the expected lines
  // follow the row's markup.
  const parts = [...list.querySelectorAll('.row-text .row-title, .row-text .row-line, .tag, time, .mood')];
  // Empty spans, such as those of a missing description or message, fall out here.
  return parts.map((part) => part.textContent || part.getAttribute('aria-label') || '').filter(Boolean);
}

// The number 0 draws no amount while the text '0' gives ₹0, and expired set to '0' still shows the
// tag. The last 'n.a' in the short cases is the missing location.
test.each<[customer: Partial<CardCustomer>, lines: string[]]>([
  [{}, ['n.a']],
  [{ outstanding_amt: 0, lead_status_text: '', prospect_status_text: 'Hot', expired: '' }, ['n.a']],
  [{ outstanding_amt: '0', lead_status_text: 'Lost', cust_emotion: '1' }, ['₹0', 'Lost - n.a', 'n.a']],
  [
    {
      installed_date: '2019-03-05 00:00:00',
      outstanding_amt: '1250.5',
      lead_status_text: 'Won',
      prospect_status_text: 'Hot',
      expired: '0',
      cust_location: 'Nashik',
      description: 'Two users',
      message: 'Call first',
      cust_emotion: 4,
    },
    ['Expired ', "05 Mar'19", '₹1250.5', 'Won - Hot', 'Nashik', 'Two users', 'Call first', 'Unhappy'],
  ],
])('a row leaves out what %o lacks', (customer, lines) => {
  expect(linesOf(customer)).toEqual(['Kaveri Silks', ...lines]);
});
