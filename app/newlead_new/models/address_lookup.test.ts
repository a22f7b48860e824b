/*
 * Exercises the address search from the event bus down to the request it sends and the options it
 * hands back. Each test triggers a search with `take` as its callback, which appends the offered
 * values to `offered`, so the order of its entries is the order in which callbacks ran.
 * `beforeEach` gives every test a new user, new listeners and an empty list.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../../context/events';
import { settled, signedInAs } from '../../lib/demo_scenario';
import { LeadAddressListeners } from './address_lookup';

const { searchLocation, searchStreet } = events.new_lead.address;
const PATH = 'get_address_details.php';
let user: ReturnType<typeof signedInAs>;
let offered: string[][];

beforeEach(() => {
  user = signedInAs();
  LeadAddressListeners(user.bus);
  offered = [];
});

const take = (_: null, { options }: { options: { label: string; value: string }[] }) =>
  offered.push(options.map(({ value }) => value));

test('the places under a pincode are offered', async () => {
  user.trigger(searchLocation, 'Clóck', '641002', take);
  await settled();
  user.trigger(searchStreet, 'street', '641002', 'Clock Bazaar', take);
  await settled();
  expect(user.sent.map(({ query }) => query)).toEqual([
    'purpose=get_location&pincode=641002&location=Clck',
    'purpose=get_street&pincode=641002&location=Clock+Bazaar&street=street',
  ]);
  // The first list is empty because 'Clck', which is what was sent, matches no place.
  expect(offered).toEqual([[], ['Brass Vessel Street', 'Bangle Street']]);

  user.answer(PATH, { status: 'failed', values: [{ item: 'Old Mill Road' }] });
  user.trigger(searchLocation, 'Old', null, take);
  await settled();
  expect(offered[2]).toEqual([]);
});

test('without an answer, or with a late one, what was typed is offered', async () => {
  // With both searches held, the second overtakes the first, whose callback still runs, but with
  // the typed 'lotus'.
  const release = user.hold(PATH);
  user.trigger(searchLocation, 'lotus', '641002', take);
  user.trigger(searchLocation, 'clock', '641002', take);
  await release();
  expect(offered).toEqual([['lotus'], ['Clock Bazaar']]);

  user.answer(PATH, {}, 500);
  user.trigger(searchStreet, 'Néw Street', '641002', null, take);
  await settled();
  user.trigger(searchLocation, 'கோவை வடக்கு', '641002', take);
  await settled();
  expect(offered.slice(2)).toEqual([['Nw Street'], ['கோவை வடக்கு']]);
  expect(user.alerts).toEqual([]);
});
