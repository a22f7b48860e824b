/*
 * Drives the ticket model over its event bus, as a signed-in user would, and checks the queries
 * sent, the alerts and routes that follow, and the state left behind. A new user and model are
 * made before each test, and the address is set back to the list. Events sent with user.tell are
 * awaited, those sent with user.trigger are not. Together with user.hold, which keeps an answer
 * back until its release is called, this lets a test put other events between a request and its
 * answer.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { router } from '../routes';
import { writeComments } from './models/ticket_reopening';
import { start } from './start';

const { ticketEntry: tickets } = events;
const LIST = 'lumora_support_tickets.php';
const FORM = 'get_meta_for_next_action_form.php';
const SUBMIT = 'reminder_next_action_submit.php';
const FIRST_PAGE = 'offset=0&page_size=20';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;
let stepsBack: number;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
  stepsBack = 0;
  // The mock takes the place of the real step back, so the history of the test page is not
  // touched; void drops the number, so that the mock returns nothing.
  vi.spyOn(router, 'back').mockImplementation(() => void stepsBack++);
  location.hash = '/tickets/list';
});
// The first test sets the clock, and without this its date would stay for the tests after it.
afterEach(() => vi.useRealTimers());

/**
 * A function, like those below, so that each call reads the state of that moment.
 */
const list = () => model.getState().list.expel;
const chosen = () => model.getState().selected.expel.selectedTicket;
const form = () => model.getState().action.digest.actionable;
const queries = () => user.queriesTo(LIST);
const openAt = (address: string) => {
  location.hash = address;
};

/** Chooses a closed ticket of the list, and goes to where it can be reopened. */
async function chooseClosed(place = 0): Promise<void> {
  await user.tell(tickets.list);
  const closed = list().tickets?.filter(({ status }) => status === 'closed') ?? [];
  // Place 0 is the first closed ticket and 1 the second. If there is none at that place, the
  // choice stays as it was, but the address changes all the same.
  if (closed[place]) user.trigger(tickets.updateSelected, closed[place]);
  openAt('/tickets/reopen');
}

test('the list is asked for once an hour, page by page, and again on refresh', async () => {
  // Months count from zero, so this is 5 March, one minute before the hour. The step to 11:00
  // below makes the list stale after a single minute: the hour on the clock decides, not sixty
  // minutes gone by.
  vi.setSystemTime(new Date(2026, 2, 5, 10, 59));
  await user.tell(tickets.list);
  expect(list()).toMatchObject({ totalCount: 45, nextAvailable: true });
  await user.tell(tickets.listMore);
  await user.tell(tickets.listMore);
  // The 45 tickets come as 20, 20 and 5, and after the third page there is no next one.
  expect([list().tickets?.length, list().nextAvailable]).toEqual([45, false]);
  await user.tell(tickets.list);
  expect(queries()).toEqual([FIRST_PAGE, 'offset=20&page_size=20', 'offset=40&page_size=20']);
  user.trigger(tickets.flushCache);
  await user.tell(tickets.list);
  // After a flush, one list event reads all three pages that were loaded before, not just the
  // first. The new hour does the same, which makes 3 + 3 + 3 = 9 queries.
  expect(queries().slice(3)).toEqual([FIRST_PAGE, 'offset=20&page_size=20', 'offset=40&page_size=20']);
  vi.setSystemTime(new Date(2026, 2, 5, 11, 0));
  await user.tell(tickets.list);
  expect(queries()).toHaveLength(9);
});

test('a ticket that a notification is about is loaded by its id', async () => {
  openAt('/tickets/notification_detail/20417');
  await user.tell(tickets.ticketDetail, '20417');
  expect(chosen()).toMatchObject({ id: '20417', summary: 'Label printer prints blank labels' });
  expect([queries(), stepsBack]).toEqual([['ticket_id=20417'], 0]);
});

// Each row holds the end of the test's name, the body of the answer, its status and the alerts
// expected. A refusal shows the server's own message, while a 200 without a ticket, be it an empty
// list or null, gets a fixed one.
test.each<[string, unknown, number, string[]]>([
  ['is refused', { message: 'Not yours' }, 403, ['Not yours']],
  ['holds no ticket', { total_count: 0, tickets: [] }, 200, ['Could not find this ticket.']],
  ['is empty', null, 200, ['Could not find this ticket.']],
])('an answer that %s leads back, but only from the ticket', async (_, answer, status, alerts) => {
  user.answer(LIST, answer, status);
  openAt('/tickets/notification_detail/7');
  await user.tell(tickets.ticketDetail, '7');
  expect([user.alerts, stepsBack, chosen()]).toEqual([alerts, 1, null]);

  // This time the user has left for another page before the answer arrives, so the count stays at
  // the 1 of the first part.
  const release = user.hold(LIST);
  await user.tell(tickets.ticketDetail, '7');
  openAt('/customers/index');
  await release();
  expect(stepsBack).toBe(1);
});

test('a ticket of the list stays, whatever comes late for a notification', async () => {
  await user.tell(tickets.list);
  const release = user.hold(LIST);
  await user.tell(tickets.ticketDetail, '20417');
  const [ticket] = list().tickets ?? [];
  if (ticket) user.trigger(tickets.updateSelected, ticket);
  await release();
  // The late answer neither replaces the ticket chosen meanwhile nor steps back, and the loading
  // mark is cleared although its ticket is not used.
  expect([chosen(), model.getState().selected.loading, stepsBack]).toEqual([ticket, false, 0]);
});

test('a closed ticket is reopened once, and the list is read anew', async () => {
  await chooseClosed();
  const { id } = chosen() ?? {};
  const release = user.hold(SUBMIT);
  // The event is sent twice while the first answer is held, yet one request goes out. A single
  // space counts as a comment and is sent untrimmed.
  user.trigger(tickets.reOpen, ' ');
  await user.tell(tickets.reOpen, ' ');
  // What the list says meanwhile may be wrong already.
  user.trigger(tickets.flushCache);
  await user.tell(tickets.list);
  // Counted after the list was read during the wait. The one query more at the end shows that
  // success drops that reading too, as it may still call the ticket closed.
  const readBefore = queries().length;
  await release();
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([{ comments: ' ', purpose: 'reopen', id }]);
  expect([user.alerts, user.routes]).toEqual([['Ticket reopened successfully'], ['/tickets/list']]);
  await user.tell(tickets.list);
  expect(queries()).toHaveLength(readBefore + 1);
  expect(list().tickets?.find((ticket) => ticket.id === id)?.status).toBe('open');
});

test('another ticket is reopened meanwhile, and nobody is led away from it by the first', async () => {
  await chooseClosed();
  const first = chosen()?.id;
  const release = user.hold(SUBMIT);
  await user.tell(tickets.reOpen, 'Again');
  await chooseClosed(1);
  const second = chosen()?.id;
  expect(model.getState().reopening.loading).toEqual([first]);
  user.trigger(tickets.reOpen, 'This one, too');
  await release();
  expect(user.sentTo(SUBMIT).map(({ body }) => body?.id)).toEqual([first, second]);
  // Both tickets are reported as reopened, but there is one route: when the answers come the
  // second ticket is in hand, so the first leads nowhere.
  expect([user.alerts.length, user.routes]).toEqual([2, ['/tickets/list']]);
});

test('a comment that could not be sent waits for its own ticket, and its user is led back there', async () => {
  const [asked, shown] = [vi.fn(), vi.fn()];
  user.bus.bind(events.ui.confirm, asked);
  user.bus.bind(events.ui.page, shown);
  const write = (id = '', comments = '') => user.trigger(writeComments, id, comments);
  const written = (id = '') => model.getState().reopening.comments[id];
  await chooseClosed();
  const first = chosen()?.id;
  write(first, 'Again');
  const release = user.hold(SUBMIT);
  user.answer(SUBMIT, { message: 'Too late' }, 409);
  await user.tell(tickets.reOpen, 'Again');
  // Clears the text as leaving the page does, before the failure is known. The refusal then puts
  // 'Again' back under the first ticket's id and leaves the other ticket's text alone. As another
  // ticket is in hand by then, the user is asked a question instead of getting an alert.
  write(first, '');
  user.trigger(tickets.updateSelected, { id: 'another' });
  write('another', 'This one, too');
  await release();
  expect([written(first), written('another'), user.alerts]).toEqual(['Again', 'This one, too', []]);

  const [question, , goBack] = asked.mock.lastCall ?? [];
  expect(question).toMatch(/was not saved: Too late\n\nGo back to it\?$/);
  goBack();
  expect(shown).toHaveBeenCalledWith(expect.objectContaining({ address: '/tickets/reopen' }));
  write(first, '');
  expect(written(first)).toBe('');
});

test.each([
  ['{"message":"Too late"}', 409, 'Too late'],
  ['[{"message":"Too late"},{"message":"Call us"}]', 500, 'Too late, Call us'],
  ['', 200, 'Empty response from server.'],
  ['<html>', 200, 'Invalid JSON response from server.'],
  ['<html>', 502, 'That did not work. Check the network and try again.'],
  ['"Session expired"', 200, 'Session expired'],
  [null, 0, 'Unable to reach Tallis, Please check if you are online and try again.'],
])('a reopening answered with %s (%i) says why it failed', async (text, status, message) => {
  await chooseClosed();
  // Replaces fetch itself, because these rows need raw bodies that may not be JSON. The null row
  // throws the TypeError with which fetch reports that no connection was made.
  vi.mocked(fetch).mockImplementation(async () => {
    if (text === null) throw new TypeError('Failed to fetch');
    return new Response(text, { status });
  });
  await user.tell(tickets.reOpen, 'Again');
  expect([user.alerts, user.routes, model.getState().reopening.loading]).toEqual([[message], [], []]);
});

test('a new ticket waits until it is sent, which happens once', async () => {
  openAt('/tickets/action');
  await user.tell(tickets.initTakeAction);
  user.trigger(tickets.autoSave, 'summary', 'Wrong tax');
  await user.tell(tickets.initTakeAction);
  expect(valuesIn(form()).summary).toBe('Wrong tax');
  await user.tell(tickets.takeAction);
  expect(user.sentTo(SUBMIT)).toEqual([]);

  // Reads the list before the ticket is sent, so that finding the new ticket at its top later
  // proves that sending made the list stale.
  await user.tell(tickets.list);
  user.trigger(tickets.autoSave, 'customer', 'C-204400');
  user.trigger(tickets.autoSave, 'product', 'Accounts');
  user.trigger(tickets.autoSave, 'description', 'On all bills of today');
  user.trigger(tickets.takeAction);
  await user.tell(tickets.takeAction);
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    expect.objectContaining({ purpose: 'new_support', id: null, cust_id: null, summary: 'Wrong tax' }),
  ]);
  expect(user.routes).toEqual(['/tickets/list']);
  await user.tell(tickets.list);
  expect(list().tickets?.[0]?.summary).toBe('Wrong tax');
  await user.tell(tickets.initTakeAction);
  expect(valuesIn(form()).summary).toBeFalsy();
  expect(user.sentTo(FORM)[0]?.query).toBe('purpose=new_support');
});

test('the next user finds nothing of the last one, and hears of nothing', async () => {
  await expectNothingLeft(user, model, {
    has: chooseClosed,
    awaits: () => user.tell(tickets.reOpen, 'Again'),
  });
});
