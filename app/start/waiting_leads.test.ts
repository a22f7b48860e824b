import { expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { installRequestHook, type Session } from '../context/request_hook';
import { sendWaitingLeads } from './waiting_leads';

test('leads that wait go out with each sign-in, each return from acting as somebody else and each network', () => {
  const leads = [{ timestamp: 1 }];
  localStorage.setItem('offline_created_leads', JSON.stringify(leads));
  const bus = new EventBus();
  const sent = vi.fn();
  bus.bind(events.new_lead.syncOfflineLeads, sent);
  let session: Session = { loggedIn: false };
  installRequestHook(bus, () => session);
  sendWaitingLeads(bus);
  const timesSentAs = (user: Partial<Session>) => {
    session = { ...session, ...user };
    bus.trigger(events.ui.render, {}, true);
    bus.trigger(events.ui.render, {});
    return sent.mock.calls.length;
  };
  expect(timesSentAs({})).toBe(0);
  expect(timesSentAs({ loggedIn: true })).toBe(1);
  expect(timesSentAs({ impersonatedUser: 'Farhan' })).toBe(1);
  expect(timesSentAs({ impersonatedUser: null })).toBe(2);
  window.dispatchEvent(new Event('online'));
  expect(sent.mock.calls).toEqual(Array(3).fill([leads]));
});
