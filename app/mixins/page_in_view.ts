import { type RecordOfPage, recordOfPage } from '../lib/page_history';

/**
 * Notes which page is open, and gives a function that tells whether it still is. A form can be opened just before
 * its page, so the page counts that is open once the present event has been dealt with. Of a form that has several
 * pages, which is told by their addresses, any will do.
 */
export function pageInView(pages?: RegExp): () => boolean {
  let address = location.href;
  queueMicrotask(() => {
    address = location.href;
  });
  return () => location.href === address || pages?.test(location.hash) === true;
}

/** What a page is called, where it is, and what it is about where its address doesn't say so. */
export interface Page {
  readonly title: string;
  readonly address: string;
  readonly record?: RecordOfPage;
}

export const presentPage = (): Page => ({
  title: document.querySelector('h1')?.textContent?.trim() ?? '',
  address: location.hash.replace(/^#/, ''),
  record: recordOfPage(),
});
