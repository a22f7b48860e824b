/*
 * Runs the warning on a fresh bus for made-up user agents and looks at the titles of the alerts
 * that come out.
 */
import { expect, test } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { warnOfOldAndroid } from './old_android';

// "4.4" is compared as 4.4.0 and so is too old, while "10" passes because the parts are compared
// as numbers, not as text.
test.each([
  ['4.3', true],
  ['4.4', true],
  ['4.4.2', true],
  ['4.4.4', false],
  ['5.0', false],
  ['10', false],
  ['12', false],
])('Android %s is too old: %s', (version, isTooOld) => {
  const bus = new EventBus();
  const titles: (string | undefined)[] = [];
  bus.bind(events.ui.alert, (_, title) => titles.push(title));
  warnOfOldAndroid(bus, `Mozilla/5.0 (Linux; Android ${version}; Phone)`);
  expect(titles).toEqual(isTooOld ? ['Warning'] : []);
});

test('other systems are never too old', () => {
  const bus = new EventBus();
  bus.bind(events.ui.alert, () => expect.unreachable());
  warnOfOldAndroid(bus, 'Mozilla/5.0 (iPhone; CPU iPhone OS 4_3 like Mac OS X)');
});
