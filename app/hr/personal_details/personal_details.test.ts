/*
 * Follows the personal details from opening through editing to saving, as seen in the state and in
 * the requests sent. A change lives in the form first and reaches the summary only with a new
 * answer from the server. The tests also check that a refused save keeps what was typed, and that
 * nothing passes to the next user.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../../context/events';
import { signedInAs, valuesIn } from '../../lib/demo_scenario';
import { expectNothingLeft } from '../../lib/next_user';
import { start } from '../start';

const { hr } = events;
const { personalDetails } = hr;
const FORM = 'personal_details_dsl.php';
const SUBMIT = 'personal_details_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});

const state = () => model.getState().personalDetails;
const form = () => state().digest.actionable;
/**
 * Undefined until the form has been loaded.
 */
const summary = () => form()?.formSummary?.map(({ value }) => value);

/** Opens the details, and changes the number in them. */
async function change(mobile: string): Promise<void> {
  await user.tell(personalDetails.initTakeAction);
  user.trigger(personalDetails.updateProfileEditStatus, true);
  user.trigger(personalDetails.autoSave, 'mobile', mobile);
}

test('what is saved stands in the summary, which is loaded anew for it', async () => {
  await change('5550009999');
  user.trigger(personalDetails.updateProfileEditStatus, false);
  // Going back to reading doesn't save: the summary still has the old number, while the form keeps
  // the new one.
  expect(summary()).not.toContain('5550009999');
  expect(valuesIn(form()).mobile).toBe('5550009999');
  await user.tell(personalDetails.takeAction);
  const [{ body } = {}] = user.sentTo(SUBMIT);
  expect(body).toMatchObject({ purpose: null, id: null, cust_id: null, mobile: '5550009999' });
  expect(user.alerts).toEqual(['Your details are saved.']);
  // The second request is the reload after the save, which also sets the choice to edit back to
  // null.
  expect(user.queriesTo(FORM)).toEqual(['purpose=', 'purpose=']);
  expect(state().edit_dsl).toBeNull();
  expect(summary()).toContain('5550009999');
});

test('a refusal loses nothing of what was put in, not even when the page is opened again before it comes', async () => {
  await change('5551000001');
  const release = user.hold(SUBMIT);
  // Not awaited, because the answer is held back. Opening the page again must find the save still
  // under way, as loading the form at that point would overwrite the number.
  user.trigger(personalDetails.takeAction);
  await user.tell(personalDetails.initTakeAction);
  await release();
  expect(user.alerts).toEqual(['This number belongs to a colleague.']);
  expect(state()).toMatchObject({ edit_dsl: true, digest: { actionable: { loading: false } } });
  expect(valuesIn(form()).mobile).toBe('5551000001');
});

test('the next user finds nothing of the last one, and nothing is loaded before it is looked at', async () => {
  await expectNothingLeft(user, model, { has: () => change('5550007777') });
  model = start(user.bus);
  // The single request was made by the last user's visit; starting a model sends none.
  expect(user.sentTo(FORM)).toHaveLength(1);
  await user.tell(personalDetails.initTakeAction);
  expect(summary()).toContain('Kavya Nair');
  expect(valuesIn(form()).mobile).not.toBe('5550007777');
});
