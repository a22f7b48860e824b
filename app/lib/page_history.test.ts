import './back_button';
import { expect, test, vi } from 'vitest';
import { addEntryOver, keepWithPage, presentPlace, recordOfPage, showPage } from './page_history';

const aboutDay = (subject: string) => ({ subject, about: '' });

/** The test's browser has no history to go back in. */
function goBackTo(entry: unknown): void {
  history.replaceState(entry, '');
  window.dispatchEvent(new PopStateEvent('popstate'));
}

test('a page keeps what was chosen on it after its menu was opened, also for a restart', async () => {
  keepWithPage(presentPlace(), aboutDay('Monday'));
  const page = history.state;
  addEntryOver();
  keepWithPage(presentPlace(), aboutDay('Tuesday'));
  showPage('#/tickets/list');
  expect(recordOfPage()).toBeUndefined();
  goBackTo(page);
  expect(recordOfPage()).toEqual(aboutDay('Tuesday'));
  vi.resetModules();
  const restarted = await import('./page_history');
  expect(restarted.recordOfPage()).toEqual(aboutDay('Tuesday'));
});
