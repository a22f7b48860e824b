/*
 * Draws reminder rows into a detached list and compares what they show, part by part, with an
 * expected sequence. The rows are rendered while the table of cases is being built, so the test
 * body only compares two finished arrays. The cases vary the tab, the fields and plan mode, with
 * blank or zero values among them to pin down the fallback words.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import type { ReminderRow as Item, ReminderTabKey } from '../../lib/customers/reminder_records';
import { ReminderRow } from './reminder_row';

/**
 * Each case spreads its own fields over this record, so its name and id turn up in expected texts
 * such as 'SUPPORT ID: 7'.
 */
const reminder: Item = { id: '7', cust_id: 'C-1', cust_name: 'Kaveri Sweets' };

/** What a row shows, read from left to right and from top to bottom. */
function shown(tab: ReminderTabKey, item: Partial<Item>, planning = false): (string | null)[] {
  const page = document.createElement('ul');
  // `act` flushes the render and its effects before it returns, so the query below meets a
  // finished row.
  act(() =>
    render(
      <ReminderRow
        tab={tab}
        item={{ ...reminder, ...item }}
        showMoreHandler={() => {}}
        planning={planning}
        purpose={null}
      />,
      page,
    ),
  );
  // Matches come in document order, whatever the order of the selectors, so the expected arrays
  // also fix the layout.
  const parts = page.querySelectorAll('.strip, .row-icon, .row-title, .row-date, .row-line, svg[role], .tag');
  // An icon is read by its label, other parts by their text. A blank line stays in the result as
  // '', which the follow-up case counts on.
  return [...parts].map((part) => part.getAttribute('aria-label') || part.textContent);
}

// The last case keeps the first part alone, because the strip of a support stands at the start of
// its row.
test.each<[string, (string | null)[], (string | null)[]]>([
  [
    'an appointment',
    shown('appointments', {
      action: 'Training',
      cust_location: 'Satpur, Nashik',
      description: 'Yearly &amp; three-year plans',
      datetime: '2026-12-21 10:30:00',
      cust_emotion: 4,
    }),
    [
      'Actions for Kaveri Sweets',
      'Kaveri Sweets',
      '21st Dec',
      'Training',
      'Satpur, Nashik',
      'Yearly & three-year plans',
      'Unhappy',
    ],
  ],
  [
    'an overdue follow-up of a hot prospect of whom little is known',
    shown('followups', {
      datetime: '0000-00-00 00:00:00',
      elapsed: '1',
      hot_prospect: true,
      cust_emotion: '1',
    }),
    ['Overdue. Actions for Kaveri Sweets', 'Kaveri Sweets', 'Hot prospect', 'n.a', '', 'n.a', ''],
  ],
  [
    'a support that asks for a feature, as a plan takes it',
    shown('supports', { complaint_type: 'New Report', complaint_status: 'Open', severity: 'Feature' }, true),
    [
      'Featr',
      'Actions for Kaveri Sweets',
      'Kaveri Sweets',
      'New Report',
      'Open',
      'n.a',
      'SUPPORT ID: 7',
      'PLAN',
    ],
  ],
  ['a support of unknown severity', shown('supports', { severity: '' }).slice(0, 1), ['Unkwn']],
])('%s reads as its list tells it', (_, row, expected) => {
  expect(row).toEqual(expected);
});
