/*
 * Plays the task screens through the event bus and checks what comes of it: requests, routes,
 * messages, and the forms and lists in the main model's state. The models start anew before each
 * test on a signed-on user, whose answers can be set beforehand or held back. Holding one opens a
 * gap in which the test can leave a form, begin another or look at a loading state, before the
 * answer is let through.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { settled, valuesIn } from '../../lib/demo_scenario';
import { keepWithPage, presentPlace, showPage } from '../../lib/page_history';
import { router } from '../../routes';
import { signedOnAs } from '../scenario';
import { start } from '../start';
import type { Main } from './main';

const { tasks, flash } = events;

let user: ReturnType<typeof signedOnAs>;
let main: Main;
let messages: string[];

beforeEach(() => {
  // Storage and address belong to the page and outlive a test, so both are emptied before the
  // models start.
  localStorage.clear();
  location.hash = '';
  user = signedOnAs();
  main = start(user.bus);
  messages = [];
  user.bus.bind(flash.show, (message) => messages.push(message));
});
afterEach(() => vi.restoreAllMocks());

const forms = () => main.getState().digest;
const writes = () =>
  vi
    .mocked(fetch)
    .mock.calls.filter(([, init]) => init?.method !== 'GET')
    .map(([address, init]) => ({
      to: `${init?.method} ${String(address).split('/v3/')[1]}`,
      body: String(init?.body),
    }));

/**
 * The keys also serve as the list of fields that a new task can't do without. They must stand in
 * the order of the form, since the first test compares them with the marked fields by `toEqual`,
 * which heeds order.
 */
const newTask = {
  subject: 'Renew the shop licence',
  importance: '1',
  assigned_to_ids: ['204', '221'],
  expected_closure_date: '2090-01-31',
};

async function fillInNewTask() {
  // The form has to be there before its fields can take values, so this is awaited first.
  await user.tell(tasks.initNew);
  for (const [fieldId, value] of Object.entries(newTask)) user.trigger(tasks.autoSave, fieldId, value);
}

test('a new task goes out with what it was made from, once it is complete', async () => {
  user.trigger(tasks.create, { context: { shop: 7 }, reason: 'question' });
  await user.tell(tasks.initNew);
  const roles = new URLSearchParams(user.queriesTo('new')[0]).getAll('roles[]');
  // The set counts a repeated role once. At least one role has to be asked for: with none the size
  // would be 0, which isn't in the list.
  expect([1, 2, 3]).toContain(new Set(roles).size);

  // The form is still empty, so nothing may go out. Instead the fields that lack a value are
  // marked as `dirty`.
  await user.tell(tasks.takeAction);
  expect(writes()).toEqual([]);
  const marked = forms().actionable?.formElements.filter(({ object }) => object.dirty);
  expect(marked?.map(({ object }) => object.id)).toEqual(Object.keys(newTask));

  // This runs `initNew` a second time. The context that was given to `create` must survive it, as
  // the body below still holds it.
  await fillInNewTask();
  await user.tell(tasks.takeAction);
  expect(user.sentTo('tasks')[0]?.body).toMatchObject({
    ...newTask,
    sticky: false,
    skew_id: 703,
    context: { context: { shop: 7 }, reason: 'question' },
  });
  expect(user.routes).toEqual(['/tasks/create', '/tasks/dashboard']);
  expect(messages).toEqual(['Task Created!']);
});

test('an edited task is changed in every list, and in no other task', async () => {
  await user.tell(tasks.list);
  await user.tell(tasks.edit, 100);
  user.trigger(tasks.autoSave, 'subject', 'Stock audit in Erode');
  // The open form belongs to task 100, so a save under 96 must send nothing.
  await user.tell(tasks.submitChanges, 96);
  await user.tell(tasks.takeAction);
  expect(writes()).toEqual([]);

  await user.tell(tasks.submitChanges, 100);
  expect(writes()).toEqual([
    { to: 'PUT tasks/100', body: expect.stringContaining('subject=Stock+audit+in+Erode&') },
  ]);
  // The list isn't asked for anew by the test: the answer to the save has to reach the row that
  // was loaded at the start.
  const { rows } = main.getState().expel.tasks.All;
  expect(rows.find(({ id }) => id === 100)?.subject).toBe('Stock audit in Erode');
  expect(user.routes).toEqual(['/tasks/detail/100']);
  expect(messages).toEqual(['Task edited']);
});

test('a save that succeeds leads nowhere once the form is left', async () => {
  await fillInNewTask();
  const arrive = user.hold('tasks');
  // This comes back although the answer is held, so the address can change before `arrive` lets
  // the answer through. The message is still shown then, but no route follows.
  await user.tell(tasks.takeAction);
  location.hash = '#/tasks/list';
  await arrive();
  expect(user.routes).toEqual([]);
  expect(messages).toEqual(['Task Created!']);
});

const subject = () => valuesIn(forms().actionable).subject;
const typeSubject = (text: string) => user.trigger(tasks.autoSave, 'subject', text);

test('a new task that could not be saved has nothing to do with the one that was begun since', async () => {
  const asked = vi.fn();
  user.bus.bind(events.ui.confirm, asked);
  user.bus.bind(events.ui.page, ({ address, record }) => {
    if (record) router.setRecord(address, record);
  });
  await fillInNewTask();
  keepWithPage(presentPlace(), { subject: '', about: forms().actionable?.about ?? '' });
  // The refusal is set while the request is held, so it arrives after the next task has been
  // begun. Two sets of values then exist side by side: the refused one, and 'Call the bank', which
  // the late answer must not overwrite.
  const arrive = user.hold('tasks');
  user.answer('tasks', { message: 'Too many tasks' }, 422);
  await user.tell(tasks.takeAction);
  showPage('#/tasks/create');
  await user.tell(tasks.initNew);
  expect(subject()).toBeFalsy();
  typeSubject('Call the bank');
  await arrive();
  expect(subject()).toBe('Call the bank');

  expect(asked).toHaveBeenCalledWith(
    expect.stringContaining('Too many tasks'),
    'Not saved',
    expect.any(Function),
  );
  // Runs the function that came with the question, as agreeing to it would. The next `initNew`
  // then brings back the refused values. Once they are saved, the one after it returns to 'Call
  // the bank'.
  asked.mock.lastCall?.[2]();
  await user.tell(tasks.initNew);
  expect(valuesIn(forms().actionable)).toMatchObject(newTask);
  user.answer('tasks', {});
  await user.tell(tasks.takeAction);
  await user.tell(tasks.initNew);
  expect(subject()).toBe('Call the bank');
});

test('the edit of a task that was interrupted goes on, unless somebody else has changed the task since', async () => {
  const edit = (id: number) => user.tell(tasks.edit, id);
  await edit(98);
  typeSubject('Stock audit in Erode');
  await edit(96);
  expect(subject()).not.toContain('Erode');
  await edit(98);
  expect(subject()).toBe('Stock audit in Erode');

  await edit(96);
  // The draft for 98 was begun on another definition. With this one the server's subject wins over
  // the typed one, and the user is told so by an alert.
  const changed = { definitions: [{ id: 'subject', type: 'text', value: 'Stock audit in Salem' }] };
  user.answer('edit', changed);
  await edit(98);
  expect(subject()).toBe('Stock audit in Salem');
  expect(user.alerts).toEqual([expect.stringContaining('changed on the server')]);
});

test('a reply keeps its screen and its text until the server has taken it', async () => {
  // Replaced so that no real step back is taken and the calls can be counted.
  const back = vi.spyOn(router, 'back').mockReturnValue();
  await user.tell(tasks.replyTo.init, { id: 101 });
  // The second `init` finds the same id and a form that hasn't failed, so it returns early.
  // Loading again could cost the user the typed text.
  user.trigger(tasks.replyTo.autoSave, 'notes', 'All returns are filed');
  // The screen asks for the form, too.
  await user.tell(tasks.replyTo.init, { id: 101 });

  user.answer('101', { message: 'Closed meanwhile' }, 422);
  await user.tell(tasks.replyTo.save);
  expect(back).not.toHaveBeenCalled();
  expect(forms().replyToActionable?.submitError).toBe('Closed meanwhile');
  expect(valuesIn(forms().replyToActionable)).toMatchObject({ notes: 'All returns are filed' });

  user.answer('101', { id: 101 });
  await user.tell(tasks.replyTo.save);
  // Entry 0 is the refused attempt, so the accepted one is entry 1. The test never enters
  // `status_id`; it comes from the form itself.
  expect(writes()[1]).toEqual({ to: 'PUT tasks/101', body: 'notes=All+returns+are+filed&status_id=2' });
  expect(back).toHaveBeenCalledOnce();
  expect(messages).toEqual(['Task edited']);
  expect(user.queriesTo('tasks')).toEqual(['']);
});

test('a reply form that does not come is told, and can be asked for again', async () => {
  user.answer('reply_to', { message: 'There is no such task.' }, 404);
  await user.tell(tasks.replyTo.init, { id: 1 });
  await user.tell(tasks.replyTo.save);
  expect(writes()).toEqual([]);
  expect(user.alerts).toEqual(['There is no such task.']);
  // The id is the same as before, but the failed state lets this call past the early return, which
  // makes a second request.
  await user.tell(tasks.replyTo.init, { id: 1 });
  expect(user.sentTo('reply_to')).toHaveLength(2);
});

test('a task in view is shown as its list has it until the newest state has come', async () => {
  await user.tell(tasks.list);
  const arrive = user.hold('99');
  user.answer('99', { id: 99, subject: 'Newest' });
  user.trigger(tasks.detail, 99);
  await settled();
  const inView = () => main.getState().expel.taskInView;
  // The held answer can't have supplied this subject; it comes from the list loaded above.
  expect(inView()).toMatchObject({ loading: true, task: { subject: 'Party ledgers, level 1' } });
  await arrive();
  expect(inView()).toEqual({ loading: false, failed: false, task: { id: 99, subject: 'Newest' } });

  user.answer('1', null, 404);
  await user.tell(tasks.detail, 1);
  // `task` must be null: task 99, in view until now, may not stay under the address of another one
  // that failed to load.
  expect(inView()).toEqual({ loading: false, failed: true, task: null });
});
