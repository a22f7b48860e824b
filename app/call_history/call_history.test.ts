/*
 * Drives the call history model through its bus events and checks its state, the requests sent,
 * the alerts and the routes. A test prepares answers or a dialer, sends events and then looks at
 * what came of them. Events sent with "tell" are awaited and those with "trigger" are not, so a
 * trigger followed by a tell acts as two quick taps, the first of which is still on its way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { CallRecord } from '../context/events/call_history';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { OFFLINE } from '../lib/outcome';
import type { DialerPlugin } from '../platform/bridge';
import { start } from './start';

const { callHistory } = events;
const LIST = 'get_call_history.php';
const MARK = 'action_against_call.php';
const UPDATE = 'update_contact.php';
const AGENT = 'cloud_call_agent_status.php';
const NUMBER = '+915559000203';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

// The address is set before the model starts, since a recording plays only over a page that shows
// the calls.
beforeEach(() => {
  location.hash = '#/call_history/index';
  user = signedInAs('kavya');
  model = start(user.bus);
});

// Fake timers, the device and the plugins are global, and would otherwise change what the next
// test sees.
afterEach(() => {
  vi.useRealTimers();
  Object.assign(window, { device: undefined, zovozovav: undefined, cordova: undefined });
});

const state = () => model.getState();
/**
 * Calls that were not asked for yet also read as an empty list here, so tests that care look at
 * other state as well.
 */
const listed = () => state().list.expel.calls ?? [];

/** Gives the phone a dialer whose upload ends like this. */
function plugInDialer(upload: DialerPlugin['sync']) {
  const sync = vi.fn(upload);
  window.zovozovav = { sync } as Partial<DialerPlugin> as DialerPlugin;
  return sync;
}

/**
 * Answers both the check and the request for a permission with a refusal, under the user agent of
 * an Android phone.
 */
function refusePermissions(): void {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 14)');
  const refuse = (_: string, onStatus: (status: { hasPermission: boolean }) => void) =>
    onStatus({ hasPermission: false });
  window.cordova = { plugins: { permissions: { checkPermission: refuse, requestPermission: refuse } } };
}

const uploads: DialerPlugin['sync'] = (onDone) => onDone();
const fails: DialerPlugin['sync'] = (_, onFailure) => onFailure();
const { list, refresh, backgroundSync } = callHistory;
const PROBLEM = 'Problem in syncing';

// After a failed upload an opening page still loads its calls, the refresh icon only reports the
// problem, and the start of a form does neither.
test.each([
  ['entering the list', list, uploads, { loads: 1, alerts: [] }],
  ['entering the list after a failed upload', list, fails, { loads: 1, alerts: [PROBLEM] }],
  ['the refresh icon', refresh, uploads, { loads: 1, alerts: [] }],
  ['the refresh icon after a failed upload', refresh, fails, { loads: 0, alerts: [PROBLEM] }],
  ['the start of a form', backgroundSync, uploads, { loads: 0, alerts: [] }],
  ['the start of a form after a failed upload', backgroundSync, fails, { loads: 0, alerts: [] }],
])(
  '%s uploads the call log, and loads and tells what it should',
  async (_, event, upload, { loads, alerts }) => {
    const sync = plugInDialer(upload);
    await user.tell(event);
    expect(sync).toHaveBeenCalledTimes(1);
    expect(state().list.expel.uploading).toBe(false);
    expect([user.sentTo(LIST).length, user.alerts]).toEqual([loads, alerts]);
  },
);

test('the calls load after the upload, and also without a permission or a dialer', async () => {
  // Keeping the callback leaves the upload unfinished until the test calls it, which shows that no
  // request goes out before.
  let finish = () => {};
  const sync = plugInDialer((onDone) => {
    finish = onDone;
  });
  await user.tell(list);
  expect([state().list.expel.uploading, user.sent]).toEqual([true, []]);
  finish();
  await settled();
  expect(listed()).toHaveLength(20);

  window.zovozovav = undefined;
  await user.tell(refresh);
  // This dialer would cause an alert if it were reached, so the empty alerts below show that the
  // refusal stops the upload before it.
  plugInDialer(fails);
  refusePermissions();
  for (const event of [list, refresh, backgroundSync]) await user.tell(event);
  expect(sync).toHaveBeenCalledTimes(1);
  // Four loads: the first list, the refresh without a dialer, and the list and refresh without a
  // permission. The background sync adds none.
  expect([user.sentTo(LIST).length, user.alerts]).toEqual([4, []]);
});

test('the calls open again without a word about the network, and say of a page or a reload that it failed', async () => {
  await user.tell(list);
  vi.mocked(fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await user.tell(callHistory.listMore);
  // Taking the alerts out leaves the array empty, so that the later checks see only new ones.
  expect(user.alerts.splice(0)).toEqual([OFFLINE]);
  const before = listed();
  plugInDialer(fails);
  // A connection of type "none" stands for a phone without a network. An upload that fails while
  // the page opens is then not reported, and neither is the failed load, as there are calls to
  // show already.
  const phone = { type: 'none', addEventListener: () => {} };
  Object.defineProperty(navigator, 'connection', { value: phone, configurable: true });
  vi.mocked(fetch).mockRejectedValue(new TypeError('Failed to fetch'));
  await user.tell(list);
  expect([user.alerts, listed(), state().list.expel.failed]).toEqual([[], before, true]);
  // A refresh is not an opening, so its failed upload is told even offline, and no load follows.
  await user.tell(refresh);
  expect(user.alerts).toEqual([PROBLEM]);
  // The property was defined on navigator itself, and the cleanup after each test does not remove
  // it.
  Reflect.deleteProperty(navigator, 'connection');
});

test('the calls of one day are listed until another choice, page by page', async () => {
  await user.tell(list);
  // The first ten characters of a call's date are its day, in the form that the filter takes.
  const day = listed()[0]?.call_date.slice(0, 10) ?? '';
  await user.tell(callHistory.updateDateFilter, day);
  expect(new Set(listed().map(({ call_date }) => call_date.slice(0, 10)))).toEqual(new Set([day]));
  await user.tell(list);
  await user.tell(callHistory.updateDateFilter, '');
  await user.tell(callHistory.listMore);
  expect(listed()).toHaveLength(40);
  const page = (offset: number, date: string) => `offset=${offset}&page_size=20&date=${date}`;
  // Entering the list again keeps the chosen day, hence the same query twice. Clearing the day
  // starts again at offset 0, and the next page begins at 20, after the rows already listed.
  expect(user.queriesTo(LIST)).toEqual([page(0, ''), page(0, day), page(0, day), page(0, ''), page(20, '')]);
});

test('the day of a daily report leaves with its visit, and one that the user chose holds', async () => {
  const { updateDateFilter, visit } = callHistory;
  const opened = async () => {
    user.trigger(visit);
    await user.tell(list);
    return user.queriesTo(LIST).at(-1)?.split('date=')[1];
  };
  // With the purpose "daily_report" the day is shown but not remembered as the user's choice, so
  // the next visit falls back to no day, and further down to 2025-03-04.
  await user.tell(updateDateFilter, '2025-03-05', 'daily_report');
  expect(await opened()).toBe('');
  await user.tell(updateDateFilter, '2025-03-04');
  await user.tell(updateDateFilter, '2025-03-05', 'daily_report');
  expect(await opened()).toBe('2025-03-04');
});

test.each([null, {}, { total_count: 3, call_history_list: null }, []])(
  'the answer %j is an empty list',
  async (answer) => {
    for (const to of [LIST, 'get_cust_for_contact.php', AGENT]) user.answer(to, answer);
    await user.tell(list);
    await user.tell(callHistory.cloudCallAgentStatus);
    expect([listed(), state().list.expel.failed, state().agentStatus]).toEqual([[], false, null]);
  },
);

test('a number is marked once for two taps, whatever the server says to it', async () => {
  // The second tap is dropped although it asks for another action, because the first is still
  // being saved.
  user.trigger(callHistory.takeAction, NUMBER, 'presales');
  await user.tell(callHistory.takeAction, NUMBER, 'personal');
  expect(user.sentTo(MARK).map(({ body }) => body)).toEqual([{ phone_number: NUMBER, action: 'presales' }]);
  // An empty body with a good status counts as success.
  vi.mocked(fetch).mockResolvedValueOnce(new Response(''));
  await user.tell(callHistory.takeAction, NUMBER, 'personal');
  for (const [answer, status] of [
    [{ message: 'Not yours' }, 400],
    ['', 500],
    [{ message: 'Update the app' }, 426],
  ] as const) {
    user.answer(MARK, answer, status);
    await user.tell(callHistory.takeAction, NUMBER, 'personal');
  }
  const done = 'Updated successfully';
  // Five attempts give four alerts: the answer 426 adds none here. The server's message is
  // preferred, and the general text steps in when there is none.
  expect(user.alerts).toEqual([done, done, 'Not yours', 'Problem in updating']);
  // The calls are loaded again after each of the five attempts, also the refused ones.
  expect(user.sentTo(LIST)).toHaveLength(5);
});

async function fillIn(): Promise<void> {
  await user.tell(callHistory.takeAction, NUMBER, 'update');
  await user.tell(callHistory.autoSaveContactInfo, 'chosenCustomer', 'C-204403');
  await user.tell(callHistory.autoSaveContactInfo, 'contact_name', 'Revathi');
  await user.tell(callHistory.autoSaveContactInfo, 'contact_designation', '2');
}

test('a number becomes a contact, and nothing that is put in is lost before', async () => {
  await fillIn();
  // Emptying the customer also empties the name and designation that were filled in for it.
  await user.tell(callHistory.autoSaveContactInfo, 'chosenCustomer', '');
  expect(state().dialogs).toMatchObject({ contact_name: null, contact_designation: null });

  await fillIn();
  // Neither a reload of the calls nor a refused save may clear the form. Several messages in one
  // answer are joined with a comma.
  await user.tell(list);
  user.answer(UPDATE, [{ message: 'No such customer' }, { message: 'Ask the office' }], 400);
  await user.tell(callHistory.updateContact);
  const filledIn = {
    phoneNumber: NUMBER,
    chosenCustomer: 'C-204403',
    contact_name: 'Revathi',
    contact_designation: '2',
  };
  expect(state().dialogs).toMatchObject(filledIn);

  user.answer(UPDATE, { message: '' });
  user.trigger(callHistory.updateContact);
  await user.tell(callHistory.updateContact);
  expect(state().dialogs.phoneNumber).toBeNull();
  const { phoneNumber: phone_number, chosenCustomer: cust_id, ...person } = filledIn;
  // One body is from the refused save and one from the two taps. The contact is sent as an array
  // of one, with the number and customer under the server's names.
  expect(user.sentTo(UPDATE).map(({ body }) => body)).toEqual(
    Array(2).fill([{ phone_number, cust_id, ...person }]),
  );
  expect(user.alerts).toEqual(['No such customer, Ask the office', 'Contact Updated successfully']);
  // One load was asked for above, so of the two saves only one loads the calls again.
  expect(user.sentTo(LIST)).toHaveLength(2);
});

test('a saved contact leaves the dialog alone that was opened meanwhile', async () => {
  await fillIn();
  // The answer is held back until another number's dialog is open. Closing on that answer without
  // comparing numbers would throw away the new dialog.
  const release = user.hold(UPDATE);
  await user.tell(callHistory.updateContact);
  await user.tell(callHistory.takeAction, '5559000204', 'update');
  await release();
  expect(state().dialogs.phoneNumber).toBe('5559000204');
});

test('a lead begins with the number as it is', async () => {
  const begin = vi.fn();
  user.bus.bind(events.new_lead.updateContact, begin);
  await user.tell(callHistory.takeAction, NUMBER, 'lead');
  expect(user.routes).toEqual(['/new_lead/summary/call_history']);
  expect(begin).toHaveBeenCalledWith({ contact_value: NUMBER });
});

// A pause of 800 ms sends the search and 799 ms does not, so "Kaveri S" is replaced by the text
// typed after it and never asked for.
test('somebody is searched from five letters on, once the typing pauses', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const found = () => state().dialer.contacts.map(({ cust_name }) => cust_name);
  const type = async (text: string, pause = 800) => {
    user.trigger(callHistory.getContacts, text, 'cust_name');
    vi.advanceTimersByTime(pause);
    await settled();
  };
  await type('Kaver');
  await type('Kaveri S', 799);
  await type('Kaveri Silks');
  expect(found()).toEqual(['Kaveri Silks', 'Sri Kaveri Silks']);
  await type('Kaveri Sweets', 0);
  // Four letters are too few to search, but they still cancel the pending text, and the earlier
  // results stay.
  await type('Kave');
  expect(found()).toEqual(['Kaveri Silks', 'Sri Kaveri Silks']);
  const ask = (text: string) => `purpose=get_cust_list&search_text=${text}&search_type=cust_name`;
  expect(user.queriesTo('get_cust_for_contact.php')).toEqual([ask('Kaver'), ask('Kaveri+Silks')]);

  const release = user.hold('get_cust_for_contact.php');
  await type('Kaveri Sweets');
  // Emptying the field clears the contacts at once, and the answer released afterwards must not
  // bring them back.
  await type('', 0);
  await release();
  expect(state().dialer).toEqual({ contacts: [], loading: false });
  // This one is still known.
  await type('Kaver');
  // The three queries are "Kaver", "Kaveri Silks" and the held "Kaveri Sweets". The repeated
  // "Kaver" comes from the cache.
  expect(user.queriesTo('get_cust_for_contact.php')).toHaveLength(3);
  expect(found().length).toBeGreaterThan(2);
});

const RECORDED = {
  id: '1',
  nubra_id: 'n7',
  audio_url: 'yes',
  call_date: '',
  contact_number: '',
} as CallRecord;

test.each([
  ['the calls', '#/call_history/index', ['/call_history/index/playback']],
  ['another recording', '#/call_history/index/playback', ['/call_history/index/playback']],
  ['the report’s calls', '#/daily_report/call_history/index', ['/daily_report/call_history/index/playback']],
  ['another page', '#/reminders/appointments/index', []],
  ['the agent’s status', '#/call_history/status_update', []],
])(
  'a recording that is there while %s are open plays over them, or not at all',
  async (_, address, routes) => {
    // The user moves to another page while the address of the recording is on its way, so the page
    // open at its arrival decides.
    const release = user.hold('miscellaneous.php');
    await user.tell(callHistory.getAudioURL, RECORDED);
    location.hash = address;
    await release();
    expect(user.queriesTo('miscellaneous.php')).toEqual(['purpose=cloud_audio_url&id=n7']);
    expect(user.routes).toEqual(routes);
    const address_ = state().recordings.selectedCallRecord?.audio_url;
    // Without a selected recording the optional call gives undefined rather than false, so that is
    // what is expected when no route was taken.
    expect(address_?.endsWith('/demo/clips/call.wav?call=n7')).toBe(routes.length > 0 || undefined);
  },
);

// An address with the "javascript:" scheme is treated like a missing one.
test.each([{}, null, { audio_url: '' }, { audio_url: 'javascript:alert(1)' }])(
  'instead of playing %j the user hears that there is nothing to play',
  async (answer) => {
    user.answer('miscellaneous.php', answer);
    await user.tell(callHistory.getAudioURL, RECORDED);
    expect([user.routes, user.alerts]).toEqual([[], ['There is no recording of this call.']]);
  },
);

// The recording opens outside the app, so there is no route to a player and no selected recording.
test('an iPhone plays a recording in its browser', async () => {
  window.device = { platform: 'iOS', uuid: '1', model: 'Phone' };
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  await user.tell(callHistory.getAudioURL, RECORDED);
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/call=n7$/), '_system', expect.anything());
  expect([user.routes, state().recordings.selectedCallRecord]).toEqual([[], null]);
});

const BREAK = { status: '2', sub_status: '1', comments: null };

test('the status of an agent is asked for until it is known, and changed once for two taps', async () => {
  user.answer(AGENT, { message: 'Try later' }, 503);
  await user.tell(callHistory.cloudCallAgentStatus);
  user.answer(AGENT, { agent_status: 'online' });
  // The failed first request leaves the status null, so the first visit here asks again. The
  // second finds it known, which makes two requests.
  for (let visit = 0; visit < 2; visit++) await user.tell(callHistory.cloudCallAgentStatus);
  expect([state().agentStatus, user.sentTo(AGENT).length, user.alerts]).toEqual(['online', 2, []]);

  user.answer(AGENT, { agent_status: 'on break' });
  user.trigger(callHistory.updateAgentStatus, BREAK);
  await user.tell(callHistory.updateAgentStatus, BREAK);
  // Requests that only ask have no body and drop out here, leaving the single change sent for two
  // taps.
  expect(user.sentTo(AGENT).flatMap(({ body }) => body ?? [])).toEqual([BREAK]);
  expect([state().agentStatus, user.alerts]).toEqual(['on break', ['Status Updated successfully']]);

  user.answer(AGENT, {}, 500);
  await user.tell(callHistory.updateAgentStatus, BREAK);
  // A failed change keeps the status that was known before.
  expect([state().agentStatus, user.alerts[1]]).toEqual(['on break', 'Problem in updating status']);
});

test('nothing of one user reaches the next, however late it comes', async () => {
  let finish = () => {};
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(list);
      await user.tell(callHistory.updateDateFilter, '2025-03-05');
      await user.tell(callHistory.getAudioURL, RECORDED);
      await fillIn();
      await user.tell(callHistory.cloudCallAgentStatus);
      // This upload stays open past the change of user and fails only afterwards, when it may
      // cause neither a request nor an alert.
      plugInDialer((_, onFailure) => {
        finish = onFailure;
      });
      await user.tell(list);
    },
    awaits: () => user.trigger(callHistory.updateContact),
  });
  const asked = user.sent.length;
  finish();
  await settled();
  expect([user.sent.length, user.alerts]).toEqual([asked, []]);
});
