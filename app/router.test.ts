import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { EventBus } from './context/bus';
import { events } from './context/events';
import { addEntryOver, keepWithPage, presentPlace } from './lib/page_history';
import { noteDone } from './lib/state_machine/done_forms';
import { offerWayBack } from './mixins/way_back';
import { Router } from './router';

const router = new Router([]);

/** Opens these pages one after the other. A "+" stands for a menu that is opened and closed over the page. */
function open(...paths: string[]) {
  for (const path of paths) {
    if (path === '+') addEntryOver();
    else router.setRoute(path);
  }
}

let go: MockInstance;
beforeEach(() => {
  go = vi.spyOn(history, 'go').mockReturnValue();
});

test.each([
  ['the page before', ['/list', '/list/more', '/form'], 1, -1],
  ['past a sheet', ['/list', '/list/more', '/form'], 2, -2],
  ['past what was open over the page', ['/list', '/form', '+'], 1, -2],
  ['past what led to another page', ['/list', '+', '/list/more', '+', '/form', '+'], 2, -3],
])('going back leads to %s', (_, paths, pages, entries) => {
  open('/home', ...paths);
  router.back(pages);
  expect(go).toHaveBeenCalledExactlyOnceWith(entries);
});

test('the address of a sheet counts while there is a sheet, also when it opens there again', () => {
  open('/home', '/list', '/list/more');
  router.showsOnly('/list');
  router.back();
  expect(go).toHaveBeenLastCalledWith(-2);
  open('/list/more', '+', '/form');
  router.back(2);
  expect(go).toHaveBeenLastCalledWith(-2);
});

test('going back leads to the page before also where that has the same address', () => {
  open('/home', '/form');
  router.setRecord('/form', { subject: '"another"', about: 'form another' });
  router.back();
  expect(go).toHaveBeenCalledExactlyOnceWith(-1);
});

test('going back further than the app was used leads to the page that is named for it', () => {
  open('/list/more', '/form');
  router.back(1000, '/list');
  expect(go).not.toHaveBeenCalled();
  expect(location.hash).toBe('#/list');
});

test('returning leads to the last time that the page was shown, and nowhere from the page itself', () => {
  open('/list', '/home', '/list', '/list/more', '/form');
  router.returnTo('/list');
  expect(go).toHaveBeenCalledExactlyOnceWith(-2);
  open('/home', '/list', '+');
  router.returnTo('/list');
  expect(go).toHaveBeenCalledOnce();
});

test.each<[string, about: string, isDone: boolean, pages: string[], entries: number]>([
  ['the form that was being filled in', 'claim', false, [], -1],
  ['that form, also from a further page', 'claim', false, ['/form/person'], -2],
  ['the page, past a form that is done since', 'claim', true, [], -2],
  ['the page, past one without a form', '', false, [], -2],
])('returning from what could not be saved leads to %s', (_, about, isDone, pages, entries) => {
  const bus = new EventBus();
  bus.bind(events.ui.confirm, (_question, _title, goBack) => goBack?.());
  bus.bind(events.ui.page, ({ address }) => router.setRoute(address));
  open('/home', '/list', '/claim');
  keepWithPage(presentPlace(), { subject: '', about });
  offerWayBack(bus, { title: '', address: '/form' }, 'Busy');
  open(...pages);
  noteDone('claim', isDone);
  router.returnTo('/list');
  expect(go).toHaveBeenCalledExactlyOnceWith(entries);
});
