/*
 * Tests the map model through its bus events, from loading a customer's location to saving a
 * captured point. Each test gets a fresh scenario and model, joined by the real listeners, so the
 * events take the same path as in the app. Answers can be held back to let the user move on or
 * capture again while a request is under way. What counts is the edited state, the requests sent
 * and the alerts shown.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { openBook } from '../customer_details/scenario';
import { settled } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { ListOnMapsListeners } from './listeners';
import { ListOnMaps } from './models/list_on_maps';
import { placeOf } from './models/place';

const { initForEdit, saveLocation, persistLocation } = events.listOnMaps;
const LOAD = 'customer_location.php';
const SAVE = 'outlets_location.php';
const HERE = { lat: 13.1, lng: 80.2 };
let book: ReturnType<typeof openBook>;
let map: ListOnMaps;

beforeEach(() => {
  book = openBook();
  map = new ListOnMaps(book.bus);
  ListOnMapsListeners(map, book.bus);
});

const edited = () => map.getState().edit;
async function open(custId: string): Promise<void> {
  book.trigger(initForEdit, custId);
  await settled();
}
/**
 * Triggers the save twice in a row, like an impatient double tap, so that each test using it also
 * covers the repeated request.
 */
async function save(): Promise<void> {
  book.trigger(persistLocation);
  book.trigger(persistLocation);
  await settled();
}

test('a captured point is saved once, and then is where the customer is', async () => {
  const refreshed = vi.fn();
  book.bus.bind(events.customers.refresh, refreshed);
  await open('C-204401');
  expect(edited()).toMatchObject({ customerName: 'Malarvizhi Silks', newLocation: null, loading: false });
  // No point is captured yet, so persistLocation returns before it sends anything.
  await save();
  expect(book.sentTo(SAVE)).toEqual([]);

  book.trigger(saveLocation, HERE);
  // Opening the same customer again must not load, as that would reset the captured point to null.
  await open('C-204401');
  expect(edited().newLocation).toEqual(HERE);
  await save();
  const locations = [{ id: 'C-204401', location: HERE }];
  expect(book.sentTo(SAVE)).toEqual([{ to: SAVE, query: '', body: { type: 'employee', locations } }]);
  expect(book.alerts).toEqual(['The location is saved']);
  expect(refreshed).toHaveBeenCalledOnce();
  // The saved point is not copied into the location by the model; it arrives with the reload that
  // follows an accepted save.
  expect(edited()).toMatchObject({ location: HERE, newLocation: null, loading: false });
  // One load for the first opening and one after the save. The second opening adds none.
  expect(book.sentTo(LOAD)).toHaveLength(2);
});

test('an answer about one customer never reaches the location of another', async () => {
  // Holds the answers back until the returned function is called, so both customers are asked for
  // before either answer arrives.
  const loaded = book.hold(LOAD);
  book.trigger(initForEdit, 'C-204400');
  book.trigger(initForEdit, 'C-204401');
  await loaded();
  expect(edited()).toMatchObject({ customerId: 'C-204401', customerName: 'Malarvizhi Silks' });

  book.trigger(saveLocation, HERE);
  const saved = book.hold(SAVE);
  book.trigger(persistLocation);
  // The save of C-204401 is still open here. When it is accepted, the model must not reload that
  // customer, or the edit of C-204402 and its new point would be replaced.
  await open('C-204402');
  book.trigger(saveLocation, { lat: 1, lng: 2 });
  await saved();
  expect(edited()).toMatchObject({ customerId: 'C-204402', newLocation: { lat: 1, lng: 2 } });
});

test('the next user finds no location', async () => {
  await expectNothingLeft(book, map, {
    async has() {
      await open('C-204402');
      book.trigger(saveLocation, HERE);
    },
    // Leaves a save under way, so that its late answer is covered too.
    awaits: () => book.trigger(persistLocation),
  });
});

test('a point that is captured while another one is saved waits to be saved itself', async () => {
  await open('C-204403');
  book.trigger(saveLocation, HERE);
  const saved = book.hold(SAVE);
  book.trigger(persistLocation);
  const next = { lat: 13.2, lng: 80.3 };
  // Replaces the kept point while the first is on its way. The model compares the two objects when
  // the save is accepted and carries the newer one through the reload.
  book.trigger(saveLocation, next);
  await saved();
  expect(edited()).toMatchObject({ location: HERE, newLocation: next, loading: false });
});

test.each([
  ['the words of the server', { message: 'Too far away' }, 409, 'Too far away'],
  ['that it failed', {}, 500, 'Could not save. Check the network and try again.'],
])('a point that could not be saved stays, and the user is told %s', async (_, answer, status, told) => {
  await open('C-204401');
  book.trigger(saveLocation, HERE);
  // With 409 the server's message is the alert; the empty body with 500 has no words to show, so
  // the general text takes over.
  book.answer(SAVE, answer, status);
  await save();
  expect(book.alerts).toEqual([told]);
  expect(edited()).toMatchObject({ newLocation: HERE, loading: false });
});

test('a location that did not load is told about, and not asked for again', async () => {
  vi.mocked(fetch).mockRejectedValue(new TypeError('Failed to fetch'));
  await open('C-204401');
  // The failed load still leaves the customer's id in the state, so this second opening finds the
  // same customer and asks nothing. That is why there is a single alert.
  await open('C-204401');
  expect(book.alerts).toEqual(['Unable to reach Tallis, Please check if you are online and try again.']);
  expect(edited()).toMatchObject({ customerId: 'C-204401', location: null, loading: false });

  book.trigger(saveLocation, HERE);
  await save();
  expect(book.alerts[1]).toBe('Unable to reach Corvane, Please check if you are online and try again.');
});

test('a point is shown only when its numbers are known', () => {
  expect(placeOf({ lat: '13.1', lng: '80.2' })).toEqual(HERE);
  // Missing and empty values stop at the first check; 'north' gets past it, becomes NaN and is
  // refused as not finite.
  for (const unknown of [null, {}, { lat: '', lng: '' }, { lat: 'north', lng: 80 }]) {
    expect(placeOf(unknown)).toBeNull();
  }
});
