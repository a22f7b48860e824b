import { beforeAll, beforeEach, expect, test } from 'vitest';
import { EventBus } from '../context/bus';
import { interceptOutsideClicks } from './outside_click';

const bus = new EventBus();
let heard: string[];

beforeAll(() => {
  interceptOutsideClicks(bus);
  for (const event of ['close row', 'close options']) bus.bind(event, () => heard.push(event));
});

beforeEach(() => {
  heard = [];
  const open = 'data-intercept-global-click="true" data-target-event';
  document.body.innerHTML = `
    <ul>
      <li id="open-row" ${open}="close row"><button id="in-row">Edit</button></li>
      <li data-intercept-global-click="false" data-target-event="close row"><button id="other-row">Edit</button></li>
    </ul>
    <header ${open}="close options"><h1 id="in-options">Dealers</h1></header>
    <div data-intercept-global-click-exclude="true"><i id="excluded">Tags</i></div>`;
});

test.each([
  ['other-row', ['close row', 'close options']],
  ['in-row', []],
  ['open-row', []],
  ['in-options', []],
  ['excluded', []],
])('a tap on "%s" closes what is open: %j', (id, closed) => {
  document.getElementById(id)?.click();
  expect(heard).toEqual(closed);
});

test('menus are closed before the tapped control does its work', () => {
  const button = document.getElementById('other-row');
  button?.addEventListener('click', () => heard.push('open other row'));
  button?.click();
  expect(heard.at(-1)).toBe('open other row');
});
