/*
 * Puts one lead into localStorage, sets off the three occasions for sending and looks at what
 * reaches the bus: one send by the call itself, one by switch_user and one by the browser's online
 * event.
 */
import { expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { sendWaitingLeads } from './waiting_leads';

test('leads that wait go out at the start, for each user who comes and with each network', () => {
  const leads = [{ timestamp: 1 }];
  localStorage.setItem('offline_created_leads', JSON.stringify(leads));
  const bus = new EventBus();
  const sent = vi.fn();
  bus.bind(events.new_lead.syncOfflineLeads, sent);
  sendWaitingLeads(bus);
  bus.trigger(events.login.switch_user);
  window.dispatchEvent(new Event('online'));
  expect(sent.mock.calls).toEqual(Array(3).fill([leads]));
});
