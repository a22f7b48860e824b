/*
 * Drives the model through bus events for a signed-in demo user, and checks what the form about a
 * slot or a reminder sends and what the plan shows afterwards. The plan is loaded by viewPlan
 * before each test. From there initTakeAction opens an entry, autoSave fills in a field and
 * takeAction submits; the last test stops at the opening, which fails.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { router } from '../routes';
import { start } from './start';

const { viewPlan, nextAction } = events.tomorrowPlan;
const FORM = 'get_meta_for_next_action_form.php';
const SUBMIT = 'reminder_next_action_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(async () => {
  // Going back is only recorded, so a test can count the calls without any navigation.
  vi.spyOn(router, 'back').mockReturnValue();
  user = signedInAs('kavya');
  model = start(user.bus);
  await user.tell(viewPlan);
});

const activity = () => model.getState().activity;
const values = () => valuesIn(activity().actionable);
/**
 * Status '1' counts as open here. The callback picks a slot by how many reminders it groups, 0
 * when the list is absent.
 */
const openSlot = (test: (lines: number) => boolean) => {
  const slot = activity().slots.find(
    ({ status, grouped_tasks }) => status === '1' && test(grouped_tasks?.length ?? 0),
  );
  if (!slot) throw new Error('There is no such slot');
  return slot;
};

test('the outcome of a slot is saved under its id, and shows in the plan', async () => {
  const slot = openSlot((lines) => lines === 0);
  await user.tell(nextAction.initTakeAction, slot, '');
  // The empty status is still sent, and the keys come in the order in which initTakeNextAction
  // lists them.
  expect(user.queriesTo(FORM)).toEqual([`task_status=&plan_id=${slot.id}&purpose=tomorrow_plan`]);
  expect(activity().actionable?.subject?.entry).toEqual(slot);
  await user.tell(nextAction.autoSave, 'result', '5');
  await user.tell(nextAction.autoSave, 'reason', 'away');
  await user.tell(nextAction.autoSave, 'remarks', 'Nobody was there');
  await user.tell(nextAction.takeAction);
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    {
      plan_id: slot.id,
      purpose: 'tomorrow_plan',
      id: null,
      cust_id: null,
      result: '5',
      reason: 'away',
      remarks: 'Nobody was there',
    },
  ]);
  expect(activity().slots.find(({ id }) => id === slot.id)?.status).toBe('5');
  expect(activity().actionable?.subject).toBeNull();
  expect(router.back).toHaveBeenCalledOnce();
});

test('the outcome of a reminder goes by the reminder, and the next form starts empty', async () => {
  const slot = openSlot((lines) => lines > 0);
  const open = slot.grouped_tasks?.filter(({ status }) => status === '1') ?? [];
  const [line, next] = open;
  if (!line || !next) throw new Error('The demo lacks open reminders');
  await user.tell(nextAction.initTakeAction, line, '2', 'group');
  await user.tell(nextAction.autoSave, 'remarks', 'Went well');
  await user.tell(nextAction.takeAction);
  // With the purpose 'group' and a rem_id in the entry, idsOf names the reminder and leaves out
  // plan_id.
  const subject = { rem_id: line.rem_id, rem_type: line.rem_type };
  expect(user.queriesTo(FORM)).toEqual([
    `task_status=2&${new URLSearchParams(subject)}&purpose=tomorrow_plan`,
  ]);
  expect(user.sentTo(SUBMIT)[0]?.body).toEqual({
    ...subject,
    purpose: 'tomorrow_plan',
    id: null,
    cust_id: null,
    remarks: 'Went well',
  });
  const lines = activity().slots.find(({ id }) => id === slot.id)?.grouped_tasks;
  expect(lines?.find(({ rem_id }) => rem_id === line.rem_id)?.status).toBe('2');

  await user.tell(nextAction.initTakeAction, next, '2', 'group');
  // A missing, null or empty field will do; what counts is that 'Went well' isn't carried over.
  expect(values().remarks).toBeFalsy();
});

test('an outcome that is saved late leaves the next entry and its page alone', async () => {
  const slot = openSlot((lines) => lines > 0);
  const line = slot.grouped_tasks?.find(({ status }) => status === '1');
  if (!line) throw new Error('The demo lacks an open reminder');
  await user.tell(nextAction.initTakeAction, line, '2', 'group');
  await user.tell(nextAction.autoSave, 'remarks', 'Went well');
  const release = user.hold(SUBMIT);
  // Not awaited, as the answer is held back until release, after the slot's form has been opened.
  user.trigger(nextAction.takeAction);
  await user.tell(nextAction.initTakeAction, slot, '');
  await release();
  expect(activity().actionable?.subject?.entry).toEqual(slot);
  // The success handler goes back only when wasLeft is false, so the slot's form stays in view.
  expect(router.back).not.toHaveBeenCalled();
});

test('a form that could not be loaded leads back', async () => {
  // The failure handler given to the form's init is backToPlan, hence the one call of router.back.
  user.answer(FORM, { message: 'Closed' }, 500);
  await user.tell(
    nextAction.initTakeAction,
    openSlot(() => true),
    '',
  );
  expect(user.alerts).toEqual(['Closed']);
  expect(router.back).toHaveBeenCalledOnce();
});
