/*
 * Runs the new lead model against the demo server, from the events a view would trigger to what is
 * sent, stored, alerted and routed. `restart` builds a new bus and model over the same
 * `localStorage`, which is how the tests tell what outlasts closing the app. `show` opens the
 * page, `fillIn` answers the fields, and `save` or `saveOffline` submits them. Stored leads go out
 * through `comeOnline`. The variables `user`, `session` and `model` are shared and replaced along
 * the way, so helpers read them at the moment of the call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { OfflineLeadRecord } from '../context/events/new_lead';
import { installRequestHook } from '../context/request_hook';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { deviceStorage, readList } from '../lib/storage';
import { start } from './start';

const { new_lead, login, ui } = events;
const SUBMIT = 'new_lead.php';
const WAITING = 'offline_created_leads';
const REFUSED = 'failed_to_sync';
/** That of a customer. */
const KNOWN_NUMBER = '5551817640';

let user: ReturnType<typeof signedInAs>;
let session: { loggedIn: boolean; impersonatedUser?: string };

beforeEach(async () => {
  localStorage.clear();
  location.hash = '';
  await restart();
});

async function restart(): Promise<void> {
  user = signedInAs('kavya');
  session = { loggedIn: true };
  // The hook asks for the session anew each time, so a test can change or replace `session` after
  // the start.
  installRequestHook(user.bus, () => session);
  model = start(user.bus, deviceStorage);
  await show();
}
let model: ReturnType<typeof start>;

/** Opens the form's page, as its view does. */
async function show(isFromCallHistory?: boolean): Promise<void> {
  // The kind of page has to be set before the form opens, because it decides whether a half-filled
  // lead of a call or another one is picked up.
  user.trigger(new_lead.putLeadContact, isFromCallHistory);
  user.trigger(new_lead.initTakeAction);
  await settled();
}

const answers = () => valuesIn(model.getState().actionable);
const shopName = () => answers().shop_name;
const firstContact = () => {
  const contacts = model.form.getElement('contact_list')?.getState();
  return JSON.parse(JSON.stringify(contacts)).persons[0].contact_dtl[0];
};
const stored = (key: string) => readList<OfflineLeadRecord>(deviceStorage, key);
const namesIn = (key: string) => stored(key).map(({ shop_name }) => shop_name);

/**
 * The counter runs on through all tests: the first number is '5550000001', the next '5550000002'.
 */
let numbersGiven = 0;
/** No customer of the demo server has it yet. */
const newNumber = () => String(5_550_000_000 + ++numbersGiven);

function fillIn(shop_name: string, number = newNumber()): void {
  const values = { shop_name, lead_type: '1', next_action: '2' };
  for (const [field, value] of Object.entries(values)) user.trigger(new_lead.autoSave, field, value);
  const contact = { contactType: '1', contactValue: number };
  // The number goes to the first contact of the first person, which is the one that `firstContact`
  // reads and that decides whether a lead is from a call.
  user.trigger(new_lead.contacts.mergeContact, 'contact_list', 0, 0, contact);
}

async function save(): Promise<void> {
  user.trigger(new_lead.takeAction);
  await settled();
}

/**
 * Only the next request fails, so this has to come right before the save that is meant to miss the
 * network.
 */
const loseNetwork = () => vi.mocked(fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'));

async function saveOffline(shopName: string, number?: string): Promise<void> {
  fillIn(shopName, number);
  loseNetwork();
  await save();
  // Nobody stores two leads within one millisecond, by which they are told apart.
  await new Promise((next) => setTimeout(next, 2));
}

async function comeOnline(): Promise<void> {
  user.trigger(new_lead.syncOfflineLeads, stored(WAITING));
  await settled();
}

test('leads taken without a network go out in one batch, and a refused one once it is corrected', async () => {
  await saveOffline('Kadamba Metals');
  await saveOffline('Vaigai Sweets', KNOWN_NUMBER);
  expect(user.alerts).toEqual(Array(2).fill('Successfully saved lead in offline mode'));
  // New leads are put in front, so the one saved last is first.
  expect(namesIn(WAITING)).toEqual(['Vaigai Sweets', 'Kadamba Metals']);
  expect(stored(WAITING)[0]).toMatchObject({ zcode: 'Z', purpose: null, submit_type: '1', escalation: {} });
  expect(shopName()).toBeNull();

  // The second signal finds both leads on their way already, and has nothing left to send.
  await Promise.all([comeOnline(), comeOnline()]);
  expect(user.sentTo(SUBMIT)).toMatchObject([{ query: 'purpose=sync_offline_leads' }]);
  expect([namesIn(WAITING), namesIn(REFUSED)]).toEqual([[], ['Vaigai Sweets']]);
  const [refused] = stored(REFUSED) as [OfflineLeadRecord];
  expect(refused.message).toMatch('belongs to Kaveri Silks already');

  user.trigger(new_lead.editLead, refused);
  await show();
  expect([shopName(), firstContact().contact_info.value]).toEqual(['Vaigai Sweets', KNOWN_NUMBER]);
  // A new number replaces the one that made the server refuse the lead.
  fillIn('Vaigai Sweets');
  await save();
  // The stored lead had a number, so the server is told explicitly that it didn't come from a
  // call.
  expect(user.sentTo(SUBMIT).at(-1)?.body).toMatchObject({ from_call_history: false });
  expect([namesIn(REFUSED), shopName()]).toEqual([[], null]);
  // The two offline saves started over without a route. Only the save that reached the server
  // leads to the summary.
  expect(user.routes).toEqual(['/new_lead/summary']);
});

test('a refused lead that is corrected without a network waits for one, and goes out once', async () => {
  await saveOffline('Vaigai Sweets', KNOWN_NUMBER);
  await comeOnline();
  const refused = stored(REFUSED);
  user.trigger(new_lead.editLead, refused[0] as OfflineLeadRecord);
  await settled();
  await saveOffline('Vaigai Sweets');
  expect([namesIn(WAITING), namesIn(REFUSED)]).toEqual([['Vaigai Sweets'], []]);
  // The stored record is built from the form's answers and not from the refused one, so the
  // server's old message doesn't come along.
  expect(stored(WAITING)[0]).not.toHaveProperty('message');
  await comeOnline();
  expect([namesIn(WAITING), namesIn(REFUSED)]).toEqual([[], []]);
});

test('a lead that is being corrected when the network comes back waits for that', async () => {
  // Saves from the form go to the same path, and only the query tells a batch from them.
  const batches = () => user.sentTo(SUBMIT).filter(({ query }) => query.includes('sync'));
  const edit = async () => {
    user.trigger(new_lead.editLead, stored(WAITING)[0] as OfflineLeadRecord);
    location.hash = '/new_lead/summary';
    await show();
  };
  // The form has to let go of the lead before the render, which makes the batch try again with
  // what is still due.
  const leave = async () => {
    location.hash = '/customers/index';
    user.trigger(new_lead.leave);
    await user.tell(ui.render, {});
  };
  await saveOffline('Kadamba Metals');
  await edit();
  // The lead is open in the form, so it is held back but stays due.
  await comeOnline();
  user.trigger(new_lead.autoSave, 'shop_name', 'Kadamba and Sons');
  await leave();
  // While the user acts as somebody else nothing is sent, and no alert about it may appear either.
  session.impersonatedUser = 'farhan';
  user.trigger(login.switch_user);
  await leave();
  expect(user.alerts).toEqual([expect.stringContaining('Successfully saved')]);
  session.impersonatedUser = undefined;
  // The new batch object knows nothing of what was due, so the leads have to be handed to it
  // again. The half-filled edit was stored, and still holds the lead back.
  await restart();
  await leave();
  await comeOnline();
  await edit();
  expect([batches(), shopName()]).toEqual([[], 'Kadamba and Sons']);
  await save();
  await leave();
  expect([batches(), namesIn(WAITING)]).toEqual([[], []]);

  // Here nothing is changed in the form, so leaving the page is enough to free the lead.
  await saveOffline('Only looked at');
  await edit();
  await comeOnline();
  expect(batches()).toEqual([]);
  const release = user.hold(SUBMIT);
  // The render sends the lead that has been due since the network came back, without another
  // signal.
  await leave();
  expect(model.getState().onTheirWay).toMatchObject([{ shop_name: 'Only looked at' }]);
  await show();
  expect(shopName()).toBeNull();
  await release();
  expect([batches().length, namesIn(WAITING), model.getState().onTheirWay]).toEqual([1, [], []]);
});

test('whoever goes back to a lead that is on its way begins another, and finds the first if it did not arrive', async () => {
  await saveOffline('Kadamba Metals');
  const goBack = async () => {
    user.trigger(new_lead.openLead, String(stored(WAITING)[0]?.timestamp));
    await settled();
  };
  // The batch will fail with a 503, but only on release. Until then the lead counts as being on
  // its way.
  user.answer(SUBMIT, {}, 503);
  const release = user.hold(SUBMIT);
  await comeOnline();
  await goBack();
  expect(shopName()).toBeNull();
  fillIn('Walked in');
  await release();
  expect([shopName(), namesIn(WAITING)]).toEqual(['Walked in', ['Kadamba Metals']]);
  // The failed batch left the stored list as it was, and the lead is no longer on its way, so the
  // same id opens it now.
  await goBack();
  expect(shopName()).toBe('Kadamba Metals');
});

test('an edited lead that is saved without a network takes its own place', async () => {
  await saveOffline('Kadamba Metals');
  await saveOffline('Vaigai Sweets');
  // A fixed clock gives the edited lead a timestamp that can be checked. It differs from those of
  // the two leads already stored.
  vi.spyOn(Date, 'now').mockReturnValue(7);
  user.trigger(new_lead.editLead, stored(WAITING)[1] as OfflineLeadRecord);
  await settled();
  user.trigger(new_lead.addCustomerImage, 'data:image/jpeg;base64,c2hvcA==');
  await saveOffline('Kadamba Metals and Sons');
  // The edited lead moves to the front under its new time and the old record goes, which leaves
  // two leads and not three.
  expect(namesIn(WAITING)).toEqual(['Kadamba Metals and Sons', 'Vaigai Sweets']);
  expect(stored(WAITING)[0]?.timestamp).toBe(7);
  expect(JSON.stringify(stored(WAITING))).not.toContain('c2hvcA');
  expect(user.alerts.at(-1)).toBe(
    'Successfully edited the offline saved lead details. But the Images you have uploaded will not be saved',
  );
});

test('the edit of a stored lead outlasts a restart, and so does what was begun before', async () => {
  await saveOffline('Kadamba Metals');
  const [lead] = stored(WAITING) as [OfflineLeadRecord];
  // This goes into the blank lead that followed the offline save, so two unfinished leads exist
  // once the stored one is edited.
  user.trigger(new_lead.autoSave, 'shop_name', 'Begun before');
  await restart();
  expect(shopName()).toBe('Begun before');
  user.trigger(new_lead.editLead, lead);
  await settled();
  user.trigger(new_lead.autoSave, 'shop_name', 'Kadamba and Sons');
  await restart();
  expect([shopName(), answers().lead_type]).toEqual(['Kadamba and Sons', '1']);
  await save();
  // With the edited lead gone from the form and the phone, the form falls back to the other
  // half-filled one.
  expect([namesIn(WAITING), shopName()]).toEqual([[], 'Begun before']);
});

test.each([
  ['refused', () => user.answer(SUBMIT, { message: 'No such area' }, 400), 'No such area'],
  ['failed', () => user.answer(SUBMIT, 'oops', 503), expect.stringContaining('Could not save')],
  [
    'stopped',
    () => {
      session = { ...session, impersonatedUser: 'Anita' };
    },
    'Write operations are not allowed when you have switched users!',
  ],
])('a lead whose saving was %s stays in the form, and is not kept for later', async (_, prepare, message) => {
  fillIn('Kadamba Metals');
  prepare();
  await save();
  // Only a lead that found no network is stored. An answer from the server, or a write that is
  // stopped on the phone, leaves it in the form alone.
  expect([user.alerts, stored(WAITING), shopName()]).toEqual([[message], [], 'Kadamba Metals']);
});

test('a full phone loses neither the lead nor the one that it was made from', async () => {
  await saveOffline('Kadamba Metals');
  const before = stored(WAITING);
  user.trigger(new_lead.editLead, before[0] as OfflineLeadRecord);
  await settled();
  // Each write now reports that there is no room. The new record is written first, and when that
  // fails the old one isn't touched.
  const full = vi.spyOn(deviceStorage, 'setItem').mockReturnValue(false);
  await saveOffline('Kadamba Metals and Sons');
  expect(user.alerts.at(-1)).toContain('This lead is not saved');
  expect([stored(WAITING), shopName()]).toEqual([before, 'Kadamba Metals and Sons']);

  full.mockRestore();
  // The form still holds the lead with its link to the stored record, which is removed once the
  // server accepts.
  await save();
  expect(stored(WAITING)).toEqual([]);
});

test('the number of a call goes in once, and the saved lead leads back to the calls', async () => {
  const ownNumber = newNumber();
  fillIn('Half filled in', ownNumber);
  await restart();
  expect(shopName()).toBe('Half filled in');

  user.trigger(new_lead.updateContact, { contact_value: '5559000003' });
  await show(true);
  expect([shopName(), firstContact().contact_info.value]).toEqual([null, '5559000003']);
  fillIn('From a call', '5559000003');
  // Turning to the plain page and back must neither lose the call's lead nor fill it in afresh:
  // each kind of page picks up its own half-filled lead.
  for (const isFromCallHistory of [undefined, true]) await show(isFromCallHistory);
  await restart();
  // The restart opens the plain page, so the call's page has to be opened after it to find that
  // lead again.
  await show(true);
  expect([shopName(), firstContact().contact_info.value]).toEqual(['From a call', '5559000003']);
  await save();
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({ from_call_history: true });
  expect(user.routes).toEqual(['/call_history/index']);

  await show();
  expect([shopName(), firstContact().contact_info.value]).toEqual(['Half filled in', ownNumber]);
  fillIn('Walked in');
  await save();
  // This lead began with neither a call nor a stored number, so the field is left out and not sent
  // as false.
  expect(user.sentTo(SUBMIT)[1]?.body).not.toHaveProperty('from_call_history');
});

test('a lead from a call that was only looked at is over once its page is left, and its number with it', async () => {
  user.trigger(new_lead.updateContact, { contact_value: '5559000003' });
  await show(true);
  // Nothing was answered beyond the number that the call put in, so the lead doesn't count as half
  // filled and is dropped.
  user.trigger(new_lead.leave);
  for (const again of [show, restart]) {
    await again();
    expect(firstContact().contact_info.value).toBeNull();
  }
});

test('a slow save has nothing to do with the lead that is opened meanwhile', async () => {
  await saveOffline('Kadamba Metals');
  fillIn('Slowly saved');
  const release = user.hold(SUBMIT);
  // The request is held, so this returns with the save still under way, and the form turns to two
  // other leads before the answer comes.
  await save();
  user.trigger(new_lead.updateContact, { contact_value: '5559000003' });
  await show(true);
  expect([shopName(), firstContact().contact_info.value]).toEqual([null, '5559000003']);
  user.trigger(new_lead.editLead, stored(WAITING)[0] as OfflineLeadRecord);
  await show();
  await release();
  // The late success lets go of its own lead by id. As that one had been left, it neither starts
  // the form over nor changes the route.
  expect([shopName(), user.routes, namesIn(WAITING)]).toEqual(['Kadamba Metals', [], ['Kadamba Metals']]);
  await save();
  expect([shopName(), namesIn(WAITING)]).toEqual([null, []]);
});

test('the next user finds the stored leads, and nothing else', async () => {
  await saveOffline('Kadamba Metals');
  user.trigger(new_lead.editLead, stored(WAITING)[0] as OfflineLeadRecord);
  await settled();
  user.trigger(login.switch_user);
  // The new model shares the bus and the storage, but holds no lead of its own yet.
  model = start(user.bus, deviceStorage);
  await show();
  expect([shopName(), namesIn(WAITING)]).toEqual([null, ['Kadamba Metals']]);
  fillIn('Of the next user');
  await save();
  // The save is of a separate lead, so the record left by the user before still waits.
  expect(namesIn(WAITING)).toEqual(['Kadamba Metals']);
});

test('an edited lead that the server takes after its user has signed out does not go out again', async () => {
  await saveOffline('Kadamba Metals');
  user.trigger(new_lead.editLead, stored(WAITING)[0] as OfflineLeadRecord);
  await settled();
  const release = user.hold(SUBMIT);
  await save();
  user.trigger(login.switch_user);
  model = start(user.bus, deviceStorage);
  // The edit was being sent when its user signed out, which still counts as being in work, so the
  // stored copy isn't put into a batch.
  await comeOnline();
  // The answer reaches the model that sent the lead, and it removes the record from the storage
  // that both models read.
  await release();
  await show();
  expect([user.sentTo(SUBMIT).length, namesIn(WAITING), shopName()]).toEqual([1, [], null]);
});

test('a partner abroad who clears the form stays in the chosen country', async () => {
  localStorage.setItem('logged_in_user', 'intl_partner');
  await restart();
  user.trigger(new_lead.addrAutoSave, 'lead_address', 'country', 'Kenya');
  // Clearing reads the country from the form before it turns to the next lead, and puts it back
  // after the reset. The rest of the address goes.
  user.trigger(new_lead.refreshForm);
  await settled();
  expect(model.form.values.lead_address).toMatchObject({ country: 'Kenya', pin_code: null });
});

test('a cleared form is blank, also after a restart', async () => {
  user.trigger(new_lead.addrAutoSave, 'lead_address', 'pin_code', '641002');
  fillIn('Kadamba Metals');
  user.trigger(new_lead.refreshForm);
  // The first round looks at the form in memory, the second at what a restart would bring back
  // from storage.
  for (const again of [() => settled(), restart]) {
    await again();
    expect([shopName(), firstContact().contact_info.value]).toEqual([null, null]);
    expect(model.form.values.lead_address).toMatchObject({ pin_code: null });
  }
});

test('another type of lead takes back what was chosen for the last', async () => {
  user.trigger(new_lead.autoSave, 'lead_subtype', '1');
  user.trigger(new_lead.autoSave, 'shop_name', 'Kadamba Metals');
  expect(answers().lead_subtype).toBe('1');
  // The definition of `lead_type` names the field that depends on it, and that one is set to null
  // along with the change.
  user.trigger(new_lead.autoSave, 'lead_type', '2');
  expect(answers().lead_subtype).toBeNull();
});

const ESCALATION = 'escalation_submit.php';

test('help with a lead is asked for once the lead is saved', async () => {
  fillIn('Kadamba Metals');
  user.trigger(new_lead.autoSave, 'escalate_to', '2');
  user.trigger(new_lead.autoSave, 'escalation_reason', 'price');
  await save();
  // The type is '2' with an escalation, while a lead saved without one has '1'.
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({ submit_type: '2' });
  const [{ body } = {}] = user.sentTo(ESCALATION);
  // The whole body is compared, so no field of the lead itself may slip into the request. The
  // `activity_id` comes from the answer to the save.
  expect(body).toEqual({
    escalate_to: '2',
    escalation_reason: 'price',
    activity_id: expect.any(String),
    zcode: 'Z',
  });
  // An empty escalation ends before any request, so the count stays at one.
  user.trigger(new_lead.submitEscalation, {}, {});
  expect(user.sentTo(ESCALATION)).toHaveLength(1);
});

// An unusable body gets a fixed text, a message from the server is shown as it is, and the status
// text stands in when there is none. For a 426 no alert is expected, although it carries a
// message.
test.each([
  [new Response(''), ['Empty response from server for Escalation.']],
  [new Response('<p>'), ['Invalid JSON response from server for Escalation.']],
  [Response.json({ message: 'Nobody is there' }, { status: 400 }), ['Nobody is there']],
  [new Response('', { status: 500, statusText: 'Server Error' }), ['Server Error']],
  [Response.json({ message: 'Update the app' }, { status: 426 }), []],
])('a call for help that fails is reported: %#', async (answer, alerts) => {
  vi.mocked(fetch).mockResolvedValueOnce(answer);
  user.trigger(new_lead.submitEscalation, { escalate_to: '2' }, {});
  await settled();
  expect(user.alerts.slice(0, 1)).toEqual(alerts);
});
