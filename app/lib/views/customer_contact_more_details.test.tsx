/*
 * Draws the contact list into an element outside the document and checks its links, its cloud call
 * button and its handling of malformed answers. The phone module is mocked, and the first test
 * relies on the mock still returning undefined, so it must run before the one that allows cloud
 * calls.
 */
import { render } from 'preact';
import { expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isCloudCallAllowed } from '../phone';
import { type CustomerContact, CustomerContactMoreDetails } from './customer_contact_more_details';

vi.mock('../phone', () => ({ isCloudCallAllowed: vi.fn() }));

/**
 * "fax" has no link, and "constructor" is a name that plain objects inherit; neither may draw
 * anything.
 */
const contacts = [
  {
    label: 'Primary',
    contact_group: 'Owner',
    value: '5550120441',
    type: ['telno', 'sms', 'fax', 'constructor'],
  },
  { label: 'Email', contact_name: 'Sunita', value: 'accounts@spares.example', type: ['email'] },
];

function drawn(customerContacts: readonly CustomerContact[] = contacts): HTMLElement {
  const page = document.createElement('div');
  render(<CustomerContactMoreDetails customerContacts={customerContacts} custId="C-1" />, page);
  return page;
}

test('each contact offers the ways in which it can be reached', () => {
  const page = drawn();
  expect([...page.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual([
    'tel:5550120441',
    'sms:5550120441',
    'mailto:accounts@spares.example',
  ]);
  expect(page.textContent).toContain('n.a - Owner');
});

test('a cloud call is placed through the app server', () => {
  // This return value stays set for the tests that follow.
  vi.mocked(isCloudCallAllowed).mockReturnValue(true);
  const call = vi.fn();
  BUS.bind(events.settings.makeCall, call);
  drawn().querySelector('button')?.click();
  expect(call).toHaveBeenCalledWith('5550120441', 'C-1');
});

// The first two aren't lists, and the third holds no record, so nothing is left to draw.
test.each([['""'], ['{}'], ['[null]']])('the answer %s holds no contacts', (answer) => {
  expect(drawn(JSON.parse(answer)).textContent).toBe('');
});
