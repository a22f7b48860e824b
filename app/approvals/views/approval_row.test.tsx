/*
 * Renders an approval row into a detached list for each case and reads the result from the DOM by
 * CSS class. A base approval supplies the fields that a case leaves out, so a case names just what
 * differs. The table covers wording and dates per approval type, the last test the marks.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import type { ApprovalItem } from '../../context/events/approvals';
import { ApprovalRow } from './approval_row';

/**
 * An age of -7200 seconds reads as "2h ago", and the all-zero expiry date reads as "n.a".
 */
const approval: ApprovalItem = {
  id: '7',
  cust_id: 'C-1',
  cust_name: 'Kaveri Sweets',
  cust_location: 'Canal Side, Nagpur',
  order_date: '2026-03-02 10:30:00',
  expiry_date: '0000-00-00 00:00:00',
  order_by: 'Sneha Iyer',
  age: -7200,
};

function rowOf(more: Partial<ApprovalItem>): HTMLElement {
  const page = document.createElement('ul');
  act(() => render(<ApprovalRow approval={{ ...approval, ...more }} showMore={vi.fn()} />, page));
  return page;
}

const PLACE = 'Canal Side, Nagpur';
const BY = 'By: Sneha Iyer Age: 2h ago';
const EXPIRY = 'Expires n.a';

test.each<[Partial<ApprovalItem>, dates: string[], lines: string[]]>([
  [{ approval_type: 'order_approval' }, [], ['order', PLACE, BY]],
  [{ approval_type: 'license_approval' }, [EXPIRY], ['license', PLACE, BY]],
  [{ approval_type: 'license_extension', cust_location: '' }, [EXPIRY], ['license', 'n.a', BY]],
  [{ approval_type: 'quotation_approval' }, [], ['quotation', PLACE, BY]],
  [{ approval_type: 'pd_cm_approval', age: 0 }, [], ['product delivery', PLACE, 'Age: 0s from now']],
  [{ approval_type: 'dealer_approval', order_no: 118 }, [], ['Dealer License', PLACE, 'Order No: 118']],
  [
    { approval_type: 'coupon_approval' },
    [EXPIRY],
    ['Coupon Extension', 'By: ', 'No Product for this order!'],
  ],
  [{ approval_type: 'leave_approval' }, [], ['leave_approval', PLACE, BY]],
])('%j', (more, dates, lines) => {
  const row = rowOf(more);
  const texts = (selector: string) =>
    [...row.querySelectorAll(selector)].map(({ textContent }) => textContent);
  // The first date is that of the order, and an expiry follows it for the kinds that expire. The
  // spoken "Expires " is part of the text content.
  expect(texts('.row-date')).toEqual(['2nd Mar', ...dates]);
  expect(texts('.row-line')).toEqual(lines);
  // The dealer row has the same negative age but shows an order number instead, so it must stay
  // unmarked.
  expect(texts('.bad')).toEqual(lines.filter((line) => line.endsWith('ago')));
});

test('what is late or has gone too far is marked', () => {
  // The string "0" counts as late, because a non-empty string is truthy, while the number 0 does
  // not.
  const marked = rowOf({ elapsed: '0', approval_exceeded: 1 });
  expect(marked.querySelector('.exceeded .late')?.getAttribute('aria-label')).toMatch(/^Late/);
  expect(rowOf({ elapsed: 0, approval_exceeded: '' }).querySelector('.exceeded, .late')).toBeNull();
});
