/*
 * Checks the customer list from typing to paging: when a request is sent, what it contains and
 * which answers may change the rows. The timeouts are faked, so the pause after typing is run
 * through by hand. `search` types a term, lets the pause pass and waits for the answer, while a
 * bare trigger leaves the term pending. Held answers show which of two overlapping requests
 * counts.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { openBook } from './scenario';

const { customers } = events;
const SEARCH = 'customer_search.php';
let book: ReturnType<typeof openBook>;

beforeEach(() => {
  // Just the two timeout functions are replaced; promises run as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  book = openBook();
});

async function search(term: string): Promise<void> {
  book.trigger(customers.search, term);
  // 800 ms is the full pause; the first test shows that 799 are not enough.
  vi.advanceTimersByTime(800);
  await settled();
}
const list = () => book.state().expel;

test('a term is searched once, when the typing pauses, and the list grows to its end', async () => {
  // Each term starts the pause anew. After three times 799 ms nothing has been sent, and one more
  // millisecond sends the last term alone.
  for (const term of ['Kave', 'Kaver', 'Kaveri']) {
    book.trigger(customers.search, term);
    vi.advanceTimersByTime(799);
  }
  expect(book.sent).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(list()).toMatchObject({ loading: true, customers: [] });
  await settled();
  const query = 'offset=0&page_size=20&purpose=customer_name&search_text=Kaveri&filter_set=false';
  expect(book.sent).toEqual([{ to: SEARCH, query }]);
  // 28 customers at 20 a page make two pages, so another one is available.
  expect(list()).toMatchObject({ loading: false, totalCount: 28, totalPages: 2, nextAvailable: true });

  // The second trigger comes while the page is on its way and sends nothing. The third comes at
  // the end of the list and sends nothing either, which leaves two requests in all.
  for (const _ of [1, 2]) book.trigger(customers.pagination.next);
  await settled();
  book.trigger(customers.pagination.next);
  expect(book.sent).toHaveLength(2);
  expect(list()).toMatchObject({ loading: false, nextAvailable: false });
  // Counting different ids shows that the 20 and the 8 rows do not overlap.
  expect(new Set(list().customers.map(({ cust_id }) => cust_id)).size).toBe(28);
});

test('filters count from the next search on, alone or with a term', async () => {
  // Setting a filter sends nothing by itself. The values false and 'all' mean no restriction, so
  // of the three only vertical=3 gets into the query.
  book.trigger(customers.with_search_filter_options, 'vertical', '3');
  book.trigger(customers.with_search_filter_options, 'reference', false);
  book.trigger(customers.with_search_filter_options, 'purpose', 'all');
  expect(book.sent).toEqual([]);
  // With a filter set, even an empty term is searched, under the purpose 'filter' and without a
  // search text.
  await search('');
  expect(book.sent[0]?.query).toBe('offset=0&page_size=20&purpose=filter&filter_set=true&vertical=3');

  book.trigger(customers.with_search_type, 'customer_contact');
  await search('Irfan');
  expect(book.sent[1]?.query).toContain(
    'purpose=customer_contact&search_text=Irfan&filter_set=true&vertical=3',
  );

  // 'Irf' is too short to be searched. With unchanged filters the rows stay, as the very same
  // array.
  const found = list().customers;
  await search('Irf');
  expect(list().customers).toBe(found);
  // This resets the search type along with the filters. The same short term now has no filter
  // beside it, so it empties the list, again without a request.
  book.trigger(customers.clear_filters);
  expect(book.state().digest.options).toEqual({ searchType: 'customer_name', filters: {} });
  await search('Irf');
  expect(list()).toMatchObject({ customers: [], totalCount: undefined });
  expect(book.sent).toHaveLength(2);
});

test('a changed filter counts beside half a term, and what filters find comes back when the term goes', async () => {
  const setVertical = (id: string) => book.trigger(customers.with_search_filter_options, 'vertical', id);
  // Cuts off each query up to its filters, so that just these are compared.
  const askedFor = () => book.sent.map(({ query }) => query.replace(/.*filter_set=true&/, ''));
  setVertical('3');
  await search('Kaveri');
  // The half term with the filter unchanged sends nothing. The same term after the change to 4
  // does, because a new filter makes the rows wrong.
  await search('Kave');
  expect(askedFor()).toEqual(['vertical=3']);
  setVertical('4');
  await search('Kave');
  expect(askedFor()).toEqual(['vertical=3', 'vertical=4']);

  // Clearing takes the term away but not the filter, so the list is loaded at once, without the
  // pause, for vertical=4 alone.
  book.trigger(customers.clear);
  expect(list()).toMatchObject({ loading: true });
  await settled();
  expect(book.sent.at(-1)?.query).toBe('offset=0&page_size=20&purpose=filter&filter_set=true&vertical=4');
  expect(list().customers.length).toBeGreaterThan(0);
});

test('after an edit of a customer the rows stay until the list is loaded again', async () => {
  await search('Kaveri');
  const found = list().customers;
  // The rows are only marked as outdated and stay the same array, so the user keeps their place in
  // the list.
  book.trigger(events.models.customer_changed);
  expect(list()).toMatchObject({ customers: found, outdated: true });
  // The refresh asks at once. When the pause of the pending search ends, its term is already being
  // answered, so there are 1 + 1 = 2 requests and not three.
  book.trigger(customers.search, 'Kaveri');
  book.trigger(customers.refresh);
  vi.advanceTimersByTime(800);
  await settled();
  expect(book.sent).toHaveLength(2);
  expect(list()).toMatchObject({ outdated: false, loading: false });
});

test('a sort order goes with the field that it was for', async () => {
  book.trigger(customers.with_search_filter_options, 'sort_by', 'since');
  book.trigger(customers.with_search_filter_options, 'sort_order', 'desc');
  await search('');
  expect(book.sent[0]?.query).toContain('filter_set=true&sort_by=since&sort_order=desc');
  // Emptying the sort field must take the order with it. A leftover `sort_order` would still count
  // as a filter, and the empty term would send a second request.
  book.trigger(customers.with_search_filter_options, 'sort_by', '');
  await search('');
  expect(book.sent).toHaveLength(1);
});

test('further pages belong to the search whose rows they follow, whatever was typed since', async () => {
  await search('Kaveri');
  // 'Chellam' is typed, but its pause has not passed. The next page must still ask for 'Kaveri'
  // from row 20, or the list would mix two searches.
  book.trigger(customers.search, 'Chellam');
  book.trigger(customers.pagination.next);
  await settled();
  expect(book.sent[1]?.query).toContain('offset=20&page_size=20&purpose=customer_name&search_text=Kaveri');
});

test('an answer is dropped when the list was cleared meanwhile', async () => {
  const release = book.hold(SEARCH);
  await search('Kaveri');
  // There is no filter here, so clearing starts no new request, and the late answer must leave the
  // list empty.
  book.trigger(customers.clear);
  await release();
  expect(list()).toMatchObject({ customers: [], loading: false, totalCount: undefined });
});

test('a new search takes the place of one that is on its way', async () => {
  const release = book.hold(SEARCH);
  await search('Kaveri');
  const releaseNext = book.hold(SEARCH);
  await search('Chellam');
  // The older answer arrives while the newer is still awaited. It may neither put its rows in nor
  // end the loading.
  await release();
  expect(list()).toMatchObject({ customers: [], loading: true });
  await releaseNext();
  expect(list().customers.every(({ cust_name }) => cust_name?.startsWith('Chellam'))).toBe(true);
  expect(list()).toMatchObject({ loading: false, totalCount: list().customers.length });
});

test('a failed page keeps the rows and is asked for again, a failed search leaves none', async () => {
  await search('Kaveri');
  book.answer(SEARCH, { message: 'Too busy' }, 500);
  // A failed page does not move the offset on, so the second attempt sends exactly the same query.
  for (const _ of [1, 2]) {
    book.trigger(customers.pagination.next);
    await settled();
  }
  expect(book.sent[2]).toEqual(book.sent[1]);
  expect(list()).toMatchObject({ loading: false, failed: true, totalCount: 28 });
  expect(list().customers).toHaveLength(20);

  // A refresh starts from the beginning, so its failure leaves no rows, unlike that of a further
  // page. Each of the three failures raises its own alert.
  book.trigger(customers.refresh);
  await settled();
  expect(list()).toMatchObject({ loading: false, failed: true, customers: [] });
  expect(book.alerts).toEqual(['Too busy', 'Too busy', 'Too busy']);
});

test('another user starts with nothing typed, filtered or looked at', async () => {
  const model = { getState: book.state };
  await expectNothingLeft(book, model, {
    // `has` leaves something in the state, and `awaits` leaves a search whose pause has not
    // passed. No request may come of that search.
    has: () => book.trigger(customers.with_search_filter_options, 'vertical', '3'),
    awaits: () => book.trigger(customers.search, 'Kaveri'),
  });
  expect(book.sent).toEqual([]);
});

test('states are offered as they are typed, and none after a failure', async () => {
  const answer = vi.fn();
  book.trigger(customers.getStateNames, 'nadu', answer);
  await settled();
  expect(book.sent[0]?.query).toBe('purpose=state_name&search_string=nadu');
  const options = [{ label: 'Tamil Nadu', value: 'Tamil Nadu' }];
  expect(answer).toHaveBeenLastCalledWith(null, { options, complete: false });

  // An empty answer is treated alike with both statuses. The callback gets no options, and its
  // first argument stays null even after the failure.
  for (const status of [500, 200]) {
    book.answer('get_cust_name.php', {}, status);
    book.trigger(customers.getStateNames, 'kera', answer);
    await settled();
    expect(answer).toHaveBeenLastCalledWith(null, { options: [], complete: false });
  }
});
