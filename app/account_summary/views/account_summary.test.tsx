/*
 * Renders the accounts page from server answers and compares its whole text, so wording, order and
 * left-out parts are checked at once. Answers pass through readAccounts() first, as they do in the
 * model, which turns missing lists into empty ones. The renders share one container in the
 * document, each replacing what the last one showed.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import type { AccountSummaryState } from '../models/account_summary';
import { readAccounts } from '../models/accounts';
import { AccountSummary } from './account_summary';
import { YearChoice } from './year_choice';

const page = document.body.appendChild(document.createElement('div'));
const balances = {
  opening_balance: { description: 'Opening Balance', amount: '10' },
  closing_balance: { description: 'Closing Balance', amount: '20' },
};
const cards = [{ label: 'Owed', value: '1,24,500.5' }];

/** What the page says of an answer. */
function textOf(answer: object, { moreDetailVisible = false, year = '2025-26' } = {}): string {
  // With no years to choose from, the filter, the toggle and the heading of the year stay out of
  // the text that is compared.
  const accountSummary: AccountSummaryState['expel'] = {
    ...readAccounts(answer).accounts,
    selectedCustomer: { cust_id: 'C-1' },
    filters: { years: [], selectedYear: year },
    loading: false,
  };
  // act() flushes the rendering and its effects, so the text read below is that of this answer.
  act(() =>
    render(<AccountSummary accountSummary={accountSummary} moreDetailVisible={moreDetailVisible} />, page),
  );
  return page.querySelector('main')?.textContent ?? '';
}

test('the summary shows figures and products as the server writes them', () => {
  const product = { product_name: 'Retail', activation_date: '2019-03-05', expiry_date: '2020-03-04 00:00' };
  // Only the fee varies: "0" is shown as ₹0, while an empty text drops the whole clause and the
  // line ends at the expiry date.
  const installed = (order_value: unknown) =>
    textOf({ summary: cards, installation_details: [{ ...product, order_value }] });
  expect(installed('0')).toBe(
    '₹1,24,500.5OwedInstalled ProductsRetailActivated on 05-Mar-19License Expiry on 04-Mar-20, Renewal fee ₹0',
  );
  expect(installed('')).toMatch(/Expiry on 04-Mar-20$/);
  expect(textOf({})).toBe(
    'No Accounts History for the Financial year 2025-26Installed ProductsNo Installation History!',
  );
  expect(textOf({}, { year: '' })).toContain('No Accounts History!');
});

test('the detail goes from the closing to the opening balance', () => {
  const detail = (answer: object) => textOf(answer, { moreDetailVisible: true });
  const payment = { type: 'credit', date: '2026-03-05', description: 'Cheque', amount: '10' };
  const transactions = [{ ...payment, transaction_id: 'R-1', entry_by: 'Sneha' }];
  expect(detail({ summary: cards, transactions, ...balances })).toBe(
    'Closing Balance₹2005 MarCheque₹10Reference Id: R-1SnehaOpening Balance₹10',
  );
  expect(page.querySelector('.event-date.approved')).not.toBeNull();
  expect(detail({ summary: cards, ...balances })).toBe(
    'Closing Balance₹20No Transactions for the Financial year 2025-26Opening Balance₹10',
  );
  // Without figures the message stands alone, even though transactions and balances are there.
  expect(detail({ transactions, ...balances })).toBe('No Accounts History for the Financial year 2025-26');
  // A missing opening balance empties the detail, whatever else the answer holds.
  expect(detail({ summary: cards, transactions })).toBe('');
});

test('each year can be chosen once, plain numbers first', () => {
  // The repeated 2024-25 is dropped, 2019 and 2020 are sorted as numbers, and 2024-25 stays ahead
  // of 2023-24 because it came first.
  const years = ['2024-25', '2020', '2024-25', '2023-24', '2019'];
  act(() => render(<YearChoice filterData={{ years, selectedYear: '2020' }} onChange={() => {}} />, page));
  const choice = page.querySelector('select');
  expect([...(choice?.options ?? [])].map(({ value }) => value)).toEqual([
    '2019',
    '2020',
    '2024-25',
    '2023-24',
  ]);
  expect(choice?.value).toBe('2020');
});
