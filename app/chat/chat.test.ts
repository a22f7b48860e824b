/*
 * Drives the chat feature through bus events and checks what is posted, where the user is sent and
 * what remains in the state. Each test starts with empty local storage, a new model on the bus of
 * the signed-in user, and the chat's own page as location. That location matters, because the
 * listeners treat a finished chat differently on the chat's pages than elsewhere.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { router } from '../routes';
import { start } from './start';

const { chat } = events;
const EVENTS = 'update_zoho_chat_events.php';
const FEEDBACK = 'update_chat_feedback.php';
const KAVYA = { name: 'kavya', email: 'kavya@lumora.example' };
const SUPPORT = {
  id: '1',
  name: 'Product Support',
  agent_email: 'support@tallis.invalid',
  dept_name: 'Support',
};
const SALES = { id: '2', name: 'Sales Help', agent_email: 'sales@tallis.invalid', dept_name: 'Sales' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  localStorage.clear();
  user = signedInAs('kavya');
  model = start(user.bus);
  // This also gives the model its first `sessionId`, which is null until a visitor is known.
  user.trigger(chat.setVisitorDetails, KAVYA);
  location.hash = '/chat/index';
});

const present = () => model.getState().chat;

/**
 * The group has to come first, since choosing it empties the record that the second event fills.
 */
function pick(group: typeof SUPPORT): void {
  user.trigger(chat.updateSelectedGroup, group);
  user.trigger(chat.updateData, { agent_group_id: group.id, request_to_agent: group.agent_email });
}

test('each step of a chat is posted once, with all that is known of it', async () => {
  pick(SUPPORT);
  // Neither event of `pick` has the remote flag, so the choice is only noted.
  expect(user.sent).toEqual([]);
  const started = { visit_id: 'V1', status: 1, message: 'Stock is negative' } as const;
  user.trigger(chat.updateData, started, true);
  // Each field has this value already, so `updateData` returns before it posts.
  user.trigger(chat.updateData, started, true);
  user.trigger(chat.updateData, { visit_id: 'V1', respond_by_agent: 'asha@tallis.invalid', status: 4 }, true);
  await settled();
  const first = {
    ...started,
    agent_group_id: '1',
    request_to_agent: 'support@tallis.invalid',
    respond_by_agent: null,
    lead_code: null,
    source_from: 1,
    visitor_name: 'kavya',
    visitor_email: 'kavya@lumora.example',
  };
  // Three triggers make two posts. The second still has the message of the first, because each
  // post carries the whole record.
  expect(user.sentTo(EVENTS).map(({ body }) => body)).toEqual([
    first,
    { ...first, respond_by_agent: 'asha@tallis.invalid', status: 4 },
  ]);
});

test('a chat that ends calls for feedback from any page; its own page goes there by itself', () => {
  const end = { visit_id: 'V1', status: 5 } as const;
  user.trigger(chat.updateData, end, true);
  expect(user.routes).toEqual([]);
  location.hash = '/customers/index';
  // The model ignores the repeated record, but the listener still looks at its status, and now the
  // user is outside the chat.
  user.trigger(chat.updateData, end, true);
  expect(user.routes).toEqual(['/chat/feedback']);
});

test('a step that the server refuses is told, and stays noted', async () => {
  // The status is noted before the request goes out, and a refusal does not take it back.
  user.answer(EVENTS, {}, 500);
  user.trigger(chat.updateData, { visit_id: 'V1', status: 3 }, true);
  await settled();
  expect([user.alerts, present().data.status]).toEqual([['Something went wrong'], 3]);
});

test('every chat has an identity of its own, even where chance gives the same twice', () => {
  // This makes 100,000 come out of each draw. Where the present session has that id already, the
  // new one becomes 100,000 % 100,000 + 1 = 1.
  vi.spyOn(Math, 'random').mockReturnValue(1 - Number.EPSILON);
  const before = present().sessionId;
  pick(SUPPORT);
  const ids = [present().sessionId];
  pick(SALES);
  ids.push(present().sessionId);
  expect(new Set([before, ...ids]).size).toBe(3);
  expect(present()).toMatchObject({ selectedChatGroup: SALES, data: { agent_group_id: '2' } });

  user.trigger(chat.flush);
  // The session outlasts the flush, and with it the widget, which is keyed by `sessionId`.
  expect(present()).toMatchObject({ sessionId: ids[1], visitorDetails: KAVYA, selectedChatGroup: {} });
  expect(present().data.agent_group_id).toBeNull();
});

test('feedback goes with its chat, and takes nobody back who has left', async () => {
  const setRoute = vi.spyOn(router, 'setRoute').mockReturnValue();
  const complete = async (visit_id: string) => {
    pick(SUPPORT);
    user.trigger(chat.updateData, { visit_id, status: 5 }, true);
    location.hash = '/chat/feedback';
    user.trigger(chat.initFeedback);
    await settled();
  };
  await complete('V1');
  user.trigger(chat.autoSave, 'rating', '2');
  // The chat was begun anew in the meantime.
  await complete('V2');
  // The '2' was meant for V1. Picking a group again dropped the unsaved answers.
  expect(valuesIn(model.getState().feedback.actionable).rating).not.toBe('2');

  user.trigger(chat.takeAction);
  expect(user.sentTo(FEEDBACK)).toEqual([]);
  user.trigger(chat.autoSave, 'rating', '4');
  user.trigger(chat.autoSave, 'solved', 'yes');
  user.trigger(chat.takeAction);
  await settled();
  expect(user.sentTo(FEEDBACK)[0]?.body).toMatchObject({ visit_id: 'V2', rating: '4', solved: 'yes' });
  expect(user.alerts).toEqual(['Thank you for rating the chat with 4 stars']);
  expect(setRoute.mock.calls).toEqual([['/chat', { replace: true }]]);
  expect(present().data.status).toBeNull();

  await complete('V3');
  user.trigger(chat.autoSave, 'rating', '5');
  user.trigger(chat.autoSave, 'solved', 'yes');
  // The answer is held back, so that the user can leave the chat before it arrives.
  const release = user.hold(FEEDBACK);
  user.trigger(chat.takeAction);
  location.hash = '/customers/index';
  await release();
  // The chat is emptied all the same, but the only change of route is still the one after V2.
  expect([setRoute.mock.calls.length, present().data.status]).toEqual([1, null]);
});
