/*
 * Tests the bookings from the outside: events go in over the bus of a signed-in demo user, and the
 * tests look at the state, the requests sent, the alerts and the routes. Each test gets a new user
 * and model. `tell` is awaited where an answer has to be in before the next step, while `trigger`
 * together with `hold` keeps answers back, so that other events can come in between.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { daysFromNow } from '../../../demo/days';
import { events } from '../../context/events';
import { settled, signedInAs, valuesIn } from '../../lib/demo_scenario';
import { expectNothingLeft } from '../../lib/next_user';
import { showPage } from '../../lib/page_history';
import type { SelectOption } from '../../lib/state_machine/types';
import { deviceStorage } from '../../lib/storage';
import { router } from '../../routes';
import { start } from '../start';

const { hr, ui } = events;
const { bookings } = hr;
const BOOKINGS = 'bookings.php';
const FORM = 'booking_dsl.php';
const SUBMIT = 'booking_dsl_submit.php';

const TRAVELLED = { id: 'over', text: '41', summary: 'Travelled' };
const WAITING = { id: 'waiting', text: '3', summary: 'Waiting' };
const ROHIT = { value: '7', label: 'Rohit Kulkarni' };
const SNEHA = { value: '8', label: 'Sneha Iyer' };
/**
 * The ticked value of "Book for Self Too"; null stands for the box without its tick.
 */
const SELF_TOO = ['1'];

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;
let questions: string[];
let accept: (() => void) | undefined;

beforeEach(() => {
  user = signedInAs('kavya');
  deviceStorage.setItem('user_id', '4');
  model = start(user.bus);
  questions = [];
  // Only records the question and keeps the callback, so a test decides itself when the user
  // agrees, and can look at what was sent before that.
  user.bus.bind(ui.confirm, (question, _title, accepted) => {
    questions.push(question);
    accept = accepted;
  });
});

const state = () => model.getState().bookings;
const form = () => state().action.digest.actionable;
/**
 * In the order of sending, so `bodies()[1]` is the second submission of a test.
 */
const bodies = () => user.sentTo(SUBMIT).map(({ body }) => body);

interface Line {
  entries: Record<string, { value: unknown }>;
}

/** Who is on the list that the form shows: names and ages. */
function persons() {
  // Throws if the form has no element of the type "passengers", so it can be called only once such
  // a form is loaded.
  const { element } = form()?.formElements.find(({ object }) => object.type === 'passengers') ?? {};
  const { items } = element as unknown as { items: Line[] };
  // A chosen employee is held as an option and shows its label, as in "Rohit Kulkarni" for the
  // value "7". A typed name is taken as it is, and an empty line gives null twice.
  return items.map(({ entries: { name, age } }) => [
    (name?.value as SelectOption | null)?.label ?? name?.value,
    age?.value,
  ]);
}

/** Opens the form for a new request: "1" for a journey, "2" for a stay. */
async function ask(type: '1' | '2'): Promise<void> {
  // Awaited, because the type can only be set on a form that has come.
  await user.tell(bookings.addNew, 'request_dsl');
  user.trigger(bookings.autoSave, 'booking_type', type);
}

/**
 * Sends both events that belong to the choice of an employee. The listener drops the line number
 * of the first one, so the details have to find their line by the employee.
 */
function choose(line: number, employee: SelectOption): void {
  user.trigger(bookings.fetchProofDetails, line, employee);
  user.trigger(bookings.updatePassengers, line, 'name', employee);
}

/**
 * The answer comes through a callback, which puts the labels into `names` before they are
 * returned.
 */
async function found(text: string): Promise<string[]> {
  const names: string[] = [];
  const answer = (_: null, { options }: { options: SelectOption[] }) =>
    names.push(...options.map(({ label }) => label));
  await user.tell(bookings.getEmpPartner, text, answer);
  return names;
}

test('the requests of a card come in pages, and never stand under another card', async () => {
  user.trigger(bookings.selectedCard, TRAVELLED);
  await user.tell(bookings.list);
  // The first page holds 20 of the 41 requests. The next calls bring 40 and then 41, and the last
  // one changes nothing.
  for (const held of [40, 41, 41]) {
    await user.tell(bookings.listMore);
    expect(state().items.bookings).toHaveLength(held);
  }
  // Three queries for four calls: once all 41 are there, `listMore` sends no further request.
  const page = (offset: number) => `offset=${offset}&page_size=20&purpose=over`;
  expect(user.queriesTo(BOOKINGS)).toEqual([page(0), page(20), page(40)]);

  user.answer(BOOKINGS, { message: 'Closed' }, 500);
  user.trigger(bookings.selectedCard, WAITING);
  // The old rows go as soon as another card is selected, before its own list is asked for.
  expect(state().items.bookings).toBeNull();
  await user.tell(bookings.list);
  // A failure ends in an empty list with `failed` set, not in null, which stands for a list that
  // has not been loaded.
  expect(state().items).toMatchObject({ bookings: [], failed: true, loading: false });
});

test('a request is shown alone, whatever was asked before and whatever comes', async () => {
  const release = user.hold(BOOKINGS);
  // Both requests are under way at once. Only the answer for "601", asked for last, may be shown.
  user.trigger(bookings.getDetails, '611');
  user.trigger(bookings.getDetails, '601');
  expect(state().detail).toMatchObject({ selectedBooking: null, loading: true });
  await release();
  expect(state().detail).toMatchObject({ selectedBooking: { id: '601' }, loading: false });
  // An empty answer with status 200 means that there is no such request, and is not a failure.
  // Status 500 is one. Neither may leave request "601" on the page.
  for (const [answer, status] of [
    [[], 200],
    [{}, 500],
  ] as const) {
    user.answer(BOOKINGS, answer, status);
    await user.tell(bookings.getDetails, '612');
    expect(state().detail).toMatchObject({ selectedBooking: null, loading: false, failed: status === 500 });
  }
});

test('a step goes out for its request and leads back over three pages, a new request over one', async () => {
  const back = vi.spyOn(router, 'back').mockReturnValue();
  // Builds the history that a step has behind it: the details and then the form.
  for (const page of ['#/hr/bookings/showMore', '#/hr/bookings/request']) showPage(page);
  await user.tell(bookings.addNew, 'cancel', '611');
  user.trigger(bookings.autoSave, 'remarks', 'The fair is off');
  await user.tell(bookings.takeAction);
  expect(bodies()).toEqual([
    {
      id: '611',
      purpose: 'cancel',
      cust_id: null,
      request: 'Coimbatore to Chennai',
      remarks: 'The fair is off',
    },
  ]);
  expect(user.alerts).toEqual(['Cancelled: Coimbatore to Chennai']);
  // Three pages back from the form lead over the details and the list to the cards.
  expect(back).toHaveBeenLastCalledWith(3, '/hr/bookings');
  // A new request starts from the cards, so one page back is enough.
  for (const page of ['#/hr/bookings', '#/hr/bookings/request']) showPage(page);

  await ask('2');
  const stay = { hotel_city: 'Kochi', checkin: daysFromNow(3), nights: '2', room_bookings: SELF_TOO };
  for (const [field, value] of Object.entries(stay)) user.trigger(bookings.autoSave, field, value);
  // Ticking the user's own box loads a record. It has to be in before the step is taken.
  await settled();
  await user.tell(bookings.takeAction);
  expect(bodies()[1]).toMatchObject({ id: null, purpose: 'request_dsl', guests: [{ type: 'self' }] });
  // A stay goes out with `guests`, and the list for journeys must not be sent along.
  expect(bodies()[1]).not.toHaveProperty('passengers');
  expect(back).toHaveBeenLastCalledWith(1, '/hr/bookings');
  // A new request asks for its form with an empty id.
  expect(user.queriesTo(FORM)).toEqual(['id=611&purpose=cancel', 'id=&purpose=request_dsl']);
});

test('whoever has gone on while a step was saved stays there, and sees what came of it', async () => {
  await user.tell(bookings.getDetails, '611');
  await user.tell(bookings.addNew, 'cancel', '611');
  user.trigger(bookings.autoSave, 'remarks', 'The fair is off');
  const release = user.hold(SUBMIT);
  user.trigger(bookings.takeAction);
  // Opens another form while the cancellation is still held back, as a user would who does not
  // wait.
  await ask('1');
  await release();
  expect(user.routes).toEqual([]);
  // The late answer still counts for the request it is about, which offers no more steps, but it
  // neither changes the route nor touches the new form.
  expect(state().detail.selectedBooking?.next_possible_actions).toEqual([]);
  expect(valuesIn(form()).booking_type).toBe('1');
});

test('"Book for Self Too" adds and removes the user alone, whose record is loaded for it', async () => {
  await ask('1');
  user.trigger(bookings.addPassengers);
  // Ticks, unticks and ticks twice before any record has come. In the end the user may be on the
  // list only once.
  for (const choice of [SELF_TOO, null, SELF_TOO, SELF_TOO]) {
    user.trigger(bookings.autoSave, 'travel_bookings', choice);
  }
  user.trigger(bookings.addPassengers);
  // Just the two empty lines: the user is added when the record arrives, which puts them third.
  expect(persons()).toHaveLength(2);
  await settled();
  expect(persons()).toEqual([
    [null, null],
    [null, null],
    ['Kavya Nair', '28'],
  ]);
  user.trigger(bookings.updatePassengers, 1, 'name', ROHIT);
  // The second null finds nobody to remove, and must not take one of the other lines instead.
  for (const _ of [1, 2]) user.trigger(bookings.autoSave, 'travel_bookings', null);
  expect(persons()).toEqual([
    [null, null],
    ['Rohit Kulkarni', null],
  ]);
});

test.each([
  ['does not come', { message: 'Closed' }, 500, 'Closed'],
  ['is not known', { items: [], self_details: [] }, 200, 'Your own details are not known'],
])('nobody is ticked whose record %s', async (_, answer, status, message) => {
  await ask('1');
  user.answer(BOOKINGS, answer, status);
  await user.tell(bookings.autoSave, 'travel_bookings', SELF_TOO);
  // The tick is taken back too, so that the form does not claim a passenger who is not on the
  // list.
  expect([persons(), valuesIn(form()).travel_bookings]).toEqual([[], null]);
  expect(user.alerts).toEqual([expect.stringContaining(message)]);
});

test('details reach the employee whom they are about, and nobody else', async () => {
  await ask('1');
  for (const _ of [1, 2, 3]) user.trigger(bookings.addPassengers);
  const release = user.hold(BOOKINGS);
  choose(0, { value: '2', label: 'Farhan Qureshi' });
  choose(1, ROHIT);
  choose(2, SNEHA);
  user.trigger(bookings.deletePassengers, 0);
  await release();
  expect(persons()).toEqual([
    ['Rohit Kulkarni', '31'],
    ['Sneha Iyer', '32'],
  ]);
  // Clearing the name has to clear the age as well, or "32" would stay behind without Sneha.
  user.trigger(bookings.fetchProofDetails, 1, null);
  user.trigger(bookings.updatePassengers, 1, 'name', null);
  expect(persons()[1]).toEqual([null, null]);
});

test('the search offers neither the user nor those who are on the form', async () => {
  await ask('2');
  user.trigger(bookings.addPassengers);
  expect(await found('r')).toContain('Rohit Kulkarni');
  expect(await found('r')).not.toContain('Kavya Nair');
  choose(0, ROHIT);
  expect(await found('rohit')).toEqual([]);
  // Sneha takes Rohit's place on the same line, so the search may offer him again.
  choose(0, SNEHA);
  expect(await found('rohit')).toEqual(['Rohit Kulkarni']);
  // A new form starts with an empty list, so Sneha, chosen on the one before, can be found again.
  await ask('2');
  expect(await found('sneha')).toEqual(['Sneha Iyer']);
  user.answer('get_cust_name.php', {}, 500);
  expect(await found('anita')).toEqual([]);
});

test('whoever books for others alone is asked first', async () => {
  await ask('2');
  const guest = {
    type: 'others',
    name: 'Latha',
    gender: '2',
    age: '34',
    mobile_no: '555',
    proof_type: '3',
    proof_id: 'P1',
  };
  // Only this guest is on the form and `room_bookings` is never ticked, which is what brings up
  // the question.
  user.trigger(bookings.addPassengers);
  for (const [key, value] of Object.entries(guest)) user.trigger(bookings.updatePassengers, 0, key, value);
  const stay = { hotel_city: 'Kochi', checkin: daysFromNow(3), nights: '2' };
  for (const [field, value] of Object.entries(stay)) user.trigger(bookings.autoSave, field, value);
  // What stands in the part about journeys is no matter here.
  await user.tell(bookings.autoSave, 'travel_bookings', SELF_TOO);
  await user.tell(bookings.takeAction);
  // One question has been asked, and nothing is sent until it is accepted.
  expect([questions.length, bodies()]).toEqual([1, []]);
  accept?.();
  await settled();
  expect(bodies()).toMatchObject([{ guests: [guest] }]);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    // Fills all four parts of the state: the cards, the list, the details and the form.
    async has() {
      await user.tell(bookings.cards);
      user.trigger(bookings.selectedCard, WAITING);
      await user.tell(bookings.list);
      await user.tell(bookings.getDetails, '601');
      await user.tell(bookings.addNew, 'reschedule', '601');
    },
    awaits: () => user.trigger(bookings.cards),
  });
});
