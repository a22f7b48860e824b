/*
 * Plays the part of the outside widget for `awaitWidget`. A test first calls that function, then
 * `loadWidget` puts mocks on the global `$zoho.salesiq` and calls `ready`, as the real script
 * does. The mocks record what the widget is told and hold the callbacks registered with it, which
 * a test calls to act out a chat. Their reports arrive on the shared `BUS` and are collected in
 * `reports`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { deviceStorage } from '../../lib/storage';
import type { ChatState } from '../models/chat';
import { awaitWidget } from './chat_widget';

const { chat } = events;
/**
 * The cast is needed because only the fields that `awaitWidget` reads are given.
 */
const CHAT = {
  visitorDetails: { name: 'kavya', email: 'kavya@lumora.example' },
  selectedChatGroup: { agent_email: 'support@tallis.invalid', dept_name: 'Support' },
} as ChatState;

const reports: unknown[] = [];
const report = (...args: unknown[]) => void reports.push(args);

beforeEach(() => BUS.bind(chat.updateData, report));

// The bus outlives a test, so a listener left bound would note each later report twice.
afterEach(() => {
  BUS.unbind(chat.updateData, report);
  reports.length = 0;
});

/** Has the widget's script arrive, and gives the functions that it was called with. */
function loadWidget() {
  const parts = {
    visitor: {
      name: vi.fn(),
      email: vi.fn(),
      info: vi.fn(),
      chat: vi.fn(),
      offlineMessage: vi.fn(),
      missed: vi.fn(),
    },
    chat: { agent: vi.fn(), defaultdepartment: vi.fn(), attend: vi.fn(), complete: vi.fn() },
    feedback: { visible: vi.fn() },
  };
  // The `ready` that `awaitWidget` has put on this object survives, as `parts` has no such field.
  Object.assign(window.$zoho?.salesiq ?? {}, parts);
  window.$zoho?.salesiq.ready();
  return parts;
}

const host = (state = CHAT) => ({ chat: () => state, ready: vi.fn(), messageLeft: vi.fn() });

test.each([
  ['L-0042', '{"lead_code": "L-0042"}'],
  [null, '{"lead_code": "null"}'],
])('the agents learn who chats, and with lead code %s where to wrap up', (leadCode, code) => {
  // The storage may still hold the code of another row.
  deviceStorage.removeItem('fieldDesk.leadCode');
  if (leadCode) deviceStorage.setItem('fieldDesk.leadCode', leadCode);
  awaitWidget(host());
  const { visitor, chat, feedback } = loadWidget();
  expect([visitor.name.mock.calls, visitor.email.mock.calls]).toEqual([
    [['kavya']],
    [['kavya@lumora.example']],
  ]);
  // Both codes are plain ASCII, for which `btoa` alone gives the same as the UTF-8 bytes that
  // `wrapUpLink` encodes.
  expect(visitor.info).toHaveBeenCalledWith({
    'Visitor Name': 'kavya',
    'Visitor Mail Id': 'kavya@lumora.example',
    'Tallis Link': `${location.origin}/chat_wrapup.php?chatwrap=${btoa(code)}`,
  });
  expect(feedback.visible).toHaveBeenCalledWith('hide');
  expect(chat.agent).toHaveBeenCalledWith('support@tallis.invalid');
  expect(chat.defaultdepartment).toHaveBeenCalledWith('Support');
});

test('the widget reports each step, until another chat takes its place', () => {
  const first = host();
  const leave = awaitWidget(first);
  const widget = loadWidget();
  expect(first.ready).toHaveBeenCalledOnce();
  const play = () => {
    widget.visitor.chat.mock.lastCall?.[0]('V1', { question: 'Stock is negative' });
    widget.visitor.missed.mock.lastCall?.[0]('V1');
    widget.chat.attend.mock.lastCall?.[0]('V1', { attenderemail: 'asha@tallis.invalid' });
    widget.chat.complete.mock.lastCall?.[0]('V1');
    widget.visitor.offlineMessage.mock.lastCall?.[0]('V1');
  };
  play();
  const steps = [
    [{ visit_id: 'V1', status: 1, message: 'Stock is negative' }, true],
    [{ visit_id: 'V1', status: 3 }, true],
    [{ visit_id: 'V1', respond_by_agent: 'asha@tallis.invalid', status: 4 }, true],
    [{ visit_id: 'V1', status: 5 }, true],
  ];
  // Five callbacks make four reports, since a message left offline goes to `messageLeft` and not
  // to the bus.
  expect(reports).toEqual(steps);
  expect(first.messageLeft).toHaveBeenCalledOnce();

  leave();
  awaitWidget(host());
  // The old widget still holds the callbacks of the first chat. After `leave` they are silent, so
  // the counts stay at 4 and 1.
  play();
  expect([reports.length, first.messageLeft.mock.calls.length]).toEqual([4, 1]);
});
