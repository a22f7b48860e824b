/*
 * Drives the videos model through bus events as a signed-in user, and checks its state together
 * with the requests it sends. Each test starts with empty storage, a fresh user and a fresh model.
 * `tell` triggers an event and waits until things have settled, whereas a bare `user.trigger`
 * leaves the request under way, so that the next event meets it. `user.answer` sets what an
 * address returns, and `user.hold` keeps an answer back until the function it returns is called.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EventName } from '../context/bus';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { setRequestHook } from '../lib/request';
import { start } from './start';

const { videos } = events;
const LIST = 'lumora_videos.php';
const STATUS = 'update_video_status.php';
const SHARE = 'share_video.php';
const FIRST_PAGE = 'offset=0&page_size=20';
const BILLING = { id: '2', name: 'Billing' };
const STOCK = { id: '3', name: 'Stock' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  localStorage.clear();
  user = signedInAs('kavya');
  model = start(user.bus);
});
// Both would carry over into the next test: a hook that still says 'refuse' would hold back its
// requests.
afterEach(() => {
  vi.useRealTimers();
  setRequestHook(() => 'send');
});

const list = () => model.getState().list;
/**
 * Follows the key order of `lists`, so that expected pairs read youtube first, then internal.
 */
const sizes = () => Object.values(list().expel.lists).map(({ rows }) => rows.length);
const video = () => model.getState().video;
const sharing = () => model.getState().sharing;
/**
 * Decoded, so that the comma between tag ids can stand as it is in the expected text.
 */
const queries = () => user.sentTo(LIST).map(({ query }) => decodeURIComponent(query));
const reports = () => user.sentTo(STATUS).map(({ body }) => body);

/**
 * The type of the event fixes its arguments, so a call with the wrong ones does not compile.
 */
async function tell<Args extends unknown[]>(event: EventName<Args>, ...args: Args): Promise<void> {
  user.trigger(event, ...args);
  await settled();
}

test('one answer fills both tabs, and each goes on from where it stood', async () => {
  await tell(videos.list);
  expect(sizes()).toEqual([20, 20]);
  expect([list().expel.lists.youtube.totalCount, list().expel.lists.internal.totalCount]).toEqual([24, 21]);
  user.trigger(videos.updateTab, 'internal');
  // The second call meets the first one under way and sends nothing, so the internal tab asks for
  // offset 20 once.
  user.trigger(videos.listMore);
  await tell(videos.listMore);
  await tell(videos.updateTab, 'youtube');
  await tell(videos.listMore);
  expect(sizes()).toEqual([24, 21]);
  // Youtube goes on from 20, not from 40, although internal has loaded a page in between: 20 and 4
  // more make its 24, while internal ends at 20 + 1 = 21.
  expect(queries()).toEqual([
    `${FIRST_PAGE}&tab=youtube`,
    'offset=20&page_size=20&tab=internal',
    'offset=20&page_size=20&tab=youtube',
  ]);
});

test('a further page adds to both tabs, but no video that is listed already', async () => {
  const page = (...ids: unknown[]) => ({
    youtube_count: 60,
    youtube_list: ids.map((video_id) => ({ video_id })),
  });
  // This answer stands until it is replaced, so the second page brings videos 1 and 2 again, and
  // neither may be added twice.
  user.answer(LIST, page('1', '2'));
  await tell(videos.list);
  await tell(videos.listMore);
  // The ids are numbers here and were strings before: 2 must still count as the '2' already
  // listed. Video 7 goes to the internal list although the youtube tab did the asking.
  user.answer(LIST, { ...page(2, 3), internal_list: [{ video_id: 7 }] });
  await tell(videos.listMore);
  expect(list().expel.lists.youtube.rows.map(({ video_id }) => Number(video_id))).toEqual([1, 2, 3]);
  expect(list().expel.lists.internal.rows).toEqual([{ video_id: 7 }]);
  // The offset grows by the page size and not by the rows kept: two pages that left two rows are
  // followed by offset 40.
  expect(queries().map((query) => query.split('&')[0])).toEqual(['offset=0', 'offset=20', 'offset=40']);
});

test('tags take effect when their panel closes, in the order in which they were chosen', async () => {
  // Opens the panel. While it is open the choice may change as often as it likes without a
  // request.
  user.trigger(videos.toggleTagSearch);
  user.trigger(videos.updateTags, [STOCK]);
  await tell(videos.updateTags, [STOCK, BILLING]);
  expect(queries()).toEqual([]);
  await tell(videos.toggleTagSearch);
  await tell(videos.toggleTagSearch);
  // With `true` the change takes effect at once and closes the panel too, so no further toggle is
  // needed.
  await tell(videos.updateTags, [], true);
  // Stock (3) was chosen before Billing (2), hence 3,2 and not the sorted order.
  expect(queries()).toEqual([`${FIRST_PAGE}&tags=3,2&tab=youtube`, `${FIRST_PAGE}&tab=youtube`]);
  expect(list().tagsSearch.active).toBe(false);
});

test('a search begins a second after the last letter that counts, with the text as it is then', async () => {
  // Just the timeouts are faked, and the test moves them by hand, so nothing in it waits for real
  // time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const type = (term: string, pause: number) => {
    user.trigger(videos.updateSearchTerm, term);
    vi.advanceTimersByTime(pause);
  };
  type('ab', 5000);
  expect(queries()).toEqual([]);
  // 'sto' is typed at 0 ms and 'stoc' at 900, which moves the search to 1900. 'st' at 1800 is too
  // short to move it again, but it is the text found when the time is up. Emptying the field at
  // 1900 does count and sets the next search for 2900, so nothing has gone out after 999 ms.
  type('sto', 900);
  type('stoc', 900);
  type('st', 100);
  type('', 999);
  expect(queries()).toEqual([`${FIRST_PAGE}&search_text=st&tab=youtube`]);
  vi.advanceTimersByTime(1);
  expect(queries()[1]).toBe(`${FIRST_PAGE}&tab=youtube`);
});

test('each opening of a video is reported under an id of its own, until it has been left', async () => {
  const watch = (id: string, videoStatus: string) => tell(videos.updateStatus, id, { videoStatus });
  await tell(videos.prepareVideo, '300');
  // Settles before the next report, because the answer to this one brings the `tid` that later
  // reports carry.
  await watch('300', 'playing');
  await tell(videos.updateStatus, '300', { liked: false });
  // With the reload held back, the second opening has begun but not arrived, and a report sent now
  // still belongs to the first.
  const answer = user.hold(LIST);
  user.trigger(videos.prepareVideo, '300');
  // The player goes with its video, while the next one is on its way.
  await watch('300', 'aborted');
  await answer();
  await watch('300', 'playing');

  // The first report has no `tid` yet, so the expected value is taken from the second.
  const [first, ...others] = reports();
  const tid = others[0]?.tid;
  expect(tid).toEqual(expect.any(String));
  expect([first, ...others]).toEqual([
    { video_id: '300', video_status: 'playing' },
    { video_id: '300', tid, liked: false },
    { video_id: '300', tid, video_status: 'aborted' },
    { video_id: '300', video_status: 'playing' },
  ]);
});

test('the id that an earlier opening is given late does not pass to the next', async () => {
  await tell(videos.prepareVideo, '300');
  // The answer with the id for 300 is kept back until 301 is open.
  const answer = user.hold(STATUS);
  user.trigger(videos.updateStatus, '300', { videoStatus: 'playing' });
  await tell(videos.prepareVideo, '301');
  await answer();
  await tell(videos.updateStatus, '301', { videoStatus: 'playing' });
  // No `tid` here: the late one belonged to 300, and 301 has yet to get its own.
  expect(reports()[1]).toEqual({ video_id: '301', video_status: 'playing' });
});

test('a like counts at once, and stays after a failure that nobody hears of', async () => {
  await tell(videos.prepareVideo, '301');
  const likes = video().model?.liked_count ?? 0;
  // Holds for both updates below, so the count goes up by one and back down by one though the
  // server refuses each time.
  user.answer(STATUS, { message: 'No' }, 500);
  await tell(videos.updateStatus, '301', { liked: true });
  expect(video().model).toMatchObject({ liked: true, liked_count: likes + 1 });
  await tell(videos.updateStatus, '301', { liked: false });
  expect(video().model).toMatchObject({ liked: false, liked_count: likes });
  expect(user.alerts).toEqual([]);
});

test('a like that is held back counts for nothing, and unlike the progress it was asked for', async () => {
  await tell(videos.prepareVideo, '301');
  const before = video().model;
  // Records the requests it is asked about and lets none of them out.
  const hook = vi.fn((_: { unasked?: boolean }) => 'refuse' as const);
  setRequestHook(hook);
  await tell(videos.updateStatus, '301', { videoStatus: 'playing' });
  await tell(videos.updateStatus, '301', { liked: !before?.liked });
  // The player's progress is marked as unasked, the like as something the user wanted.
  expect(hook.mock.calls.map(([{ unasked }]) => unasked)).toEqual([true, false]);
  expect(video().model).toEqual(before);
});

test('a comment goes out once, and stays in its box when it fails', async () => {
  await tell(videos.prepareVideo, '701');
  // The draft lives in the model, so submitting takes no text of its own.
  user.trigger(videos.saveComment, 'Is there a Tamil version?');
  user.answer(STATUS, {}, 500);
  await tell(videos.submitComment);
  expect([user.alerts, video().comment]).toEqual([
    ['Problem in submitting your comments.'],
    'Is there a Tamil version?',
  ]);
  user.answer(STATUS, { id: 9, name: 'Kavya Nair', comment: 'Is there a Tamil version?' });
  // The second submit comes while the first is under way. One failed and one successful report
  // make two, not three.
  user.trigger(videos.submitComment);
  await tell(videos.submitComment);
  expect(reports()).toHaveLength(2);
  expect(reports()[1]).toEqual({ commented: 'Is there a Tamil version?', video_id: '701' });
  // Success empties the box, ends the saving state and adds the server's record to the comments
  // shown.
  expect(video()).toMatchObject({ comment: '', commenting: [], model: { comments: [{ id: 9 }] } });
});

test('a comment that was begun waits for its video to be opened again, and still goes out once', async () => {
  await tell(videos.prepareVideo, '701');
  user.trigger(videos.saveComment, 'Half');
  await tell(videos.prepareVideo, '703');
  expect(video().comment).toBe('');
  // Also after a restart.
  user = signedInAs('kavya');
  model = start(user.bus);
  await tell(videos.prepareVideo, '701');
  expect(video().comment).toBe('Half');
  const answer = user.hold(STATUS);
  user.trigger(videos.submitComment);
  // Leaving and coming back while the comment is under way must not make it look unsent: the
  // submit after the loop adds no second report.
  for (const id of ['703', '701']) await tell(videos.prepareVideo, id);
  user.trigger(videos.submitComment);
  await answer();
  expect(reports()).toHaveLength(1);
  expect(video()).toMatchObject({ comment: '', commenting: [] });
  // Opening the video once more shows that the stored draft has gone as well, not just the text in
  // the box.
  for (const id of ['703', '701']) await tell(videos.prepareVideo, id);
  expect(video().comment).toBe('');
});

test('a comment that is late leaves the next video alone', async () => {
  await tell(videos.prepareVideo, '701');
  user.trigger(videos.saveComment, 'For the first');
  const answer = user.hold(STATUS);
  user.trigger(videos.submitComment);
  await tell(videos.prepareVideo, '703');
  expect(video().comment).toBe('');
  user.trigger(videos.saveComment, 'For the second');
  await answer();
  // The answer belongs to 701, so it may neither empty the box of 703 nor add to its comments.
  expect(video()).toMatchObject({ comment: 'For the second', model: { video_id: '703', comments: [] } });
});

test('a video that could not be loaded, or is no video, can be asked for again', async () => {
  for (const answer of [{}, [], null]) {
    user.answer(LIST, answer);
    await tell(videos.prepareVideo, '300');
    // The id stays although there is no model, because a retry needs it, and `loading` has ended.
    expect(video()).toMatchObject({ id: '300', model: null, loading: false });
  }
  await tell(videos.prepareVideo, '1');
  expect(video()).toMatchObject({ id: '1', model: null, loading: false });
});

test('shares go to the customer chosen last, whichever video is open', async () => {
  const bodies: unknown[] = [];
  // Wraps the present fetch to note the body of each share as plain text, then passes the call on,
  // so that `user.answer` still works.
  const send = vi.mocked(fetch).getMockImplementation();
  vi.mocked(fetch).mockImplementation(async (address, options) => {
    if (String(address).endsWith(SHARE)) bodies.push(String(options?.body));
    return (await send?.(address, options)) ?? new Response();
  });
  user.answer(SHARE, { message: 'Shared' });
  await tell(videos.prepareVideo, '300');
  user.trigger(videos.toggleShareDropdown);
  user.trigger(videos.setShareModalState, true);
  // Opening the dialog closes the menu by itself.
  expect(sharing()).toMatchObject({ shareDropdownActive: false, shareModalState: true });
  user.trigger(videos.setCustomer, 'C-7', 'Anand Medicals');
  // Two shares in a row make one request. Success closes the dialog but keeps the customer, so 301
  // can be shared below without choosing again.
  user.trigger(videos.shareWithCustomer);
  await tell(videos.shareWithCustomer);
  expect(sharing()).toMatchObject({ shareDropdownActive: false, shareModalState: false });

  await tell(videos.prepareVideo, '301');
  user.answer(SHARE, {}, 500);
  await tell(videos.shareWithCustomer);
  expect(bodies).toEqual(['cust_id=C-7&video_id=300', 'cust_id=C-7&video_id=301']);
  // The first alert is the server's own message, the second the general one for a failure.
  expect(user.alerts).toEqual(['Shared', 'Something went wrong']);
});

test('nothing of one user reaches the next, except for the tab', async () => {
  // Set outside `has`, since the tab is the one choice that may outlive the user.
  user.trigger(videos.updateTab, 'internal');
  await expectNothingLeft(user, model, {
    async has() {
      await tell(videos.list);
      await tell(videos.prepareVideo, '701');
      user.trigger(videos.updateTags, [STOCK]);
      user.trigger(videos.setCustomer, 'C-7');
      user.trigger(videos.saveComment, 'Mine');
    },
    // Leaves a request under way that is going to fail, so that a late failure is covered too.
    awaits() {
      user.answer(STATUS, {}, 500);
      user.trigger(videos.submitComment);
    },
  });
});
