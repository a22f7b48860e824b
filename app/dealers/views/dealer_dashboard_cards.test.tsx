/*
 * Checks, for flags and figures of several types, when a card on the dashboard opens its customers
 * and when it is dimmed.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { DealerDashboardCards } from './dealer_dashboard_cards';

// The hook's result is spread onto the page's main element, so an empty object adds nothing to it.
vi.mock('../../lib/sidebar/menu_swipe', () => ({ useMenuSwipe: () => ({}) }));

test.each([
  { clickable: true, text: 12, opens: true },
  { clickable: '0', text: '12', opens: true },
  { clickable: true, text: 0, opens: false },
  { clickable: 1, text: '0', opens: false },
  { clickable: 0, text: 12, opens: false },
  { clickable: '', text: 12, opens: false },
  { clickable: null, text: 12, opens: false },
])('a figure of $text whose flag is $clickable opens customers: $opens', ({ opens, ...card }) => {
  const heard = vi.spyOn(BUS, 'trigger').mockReturnValue();
  const page = document.createElement('main');
  const items = [{ id: 'late', summary: 'Late', ...card }];
  const cards = { items, loading: false, failed: false, isSendingFile: false };
  act(() => render(<DealerDashboardCards cards={cards} />, page));
  page.querySelector('button')?.click();
  // Looks for the one event among all calls, since drawing the cards triggers their loading too.
  expect(heard.mock.calls.some(([event]) => event === events.dealers.updateData)).toBe(opens);
  // Dimming follows the flag alone: a figure of 0 with a true flag opens nothing, yet is not
  // dimmed.
  expect(page.querySelector('.dimmed') === null).toBe(Boolean(card.clickable));
});
