/*
 * Plays a visit through events on the bus and checks the state, the alerts and the requests that
 * follow. Each test signs in a user and starts a model of its own, and sets an answer before the
 * event that asks for it.
 */
import { expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { pellwick } = events;
const SCOREBOARD = 'stall_scorecard_summary.php';
const SUBMIT = 'scorecard_rating_submit.php';

test('a rating that is refused stays in the form, and the next stall gets a new one', async () => {
  const user = signedInAs('kavya');
  const model = start(user.bus);
  const values = () => valuesIn(model.getState().feedback.actionable);
  const answers = { stall: 'banking', visit: '1000,61000,60000', score: '3', remarks: 'Quick' };
  await user.tell(pellwick.initTakeAction);
  for (const [field, answer] of Object.entries(answers)) user.trigger(pellwick.autoSave, field, answer);

  user.answer(SUBMIT, { message: 'The stalls are closed' }, 400);
  await user.tell(pellwick.takeAction);
  // The refusal leaves the answers in place, so the next takeAction sends them again without their
  // being entered anew.
  expect(values()).toMatchObject(answers);
  user.answer(SUBMIT, { message: 'Thank you' });
  await user.tell(pellwick.takeAction);
  expect(values()).toMatchObject({ stall: null, score: null });

  expect(user.alerts).toEqual(['The stalls are closed', 'Thank you']);
  // One form for the opening and one after the accepted rating; the refusal asks for none.
  expect(user.queriesTo('get_scorecard_rating_meta_form.php')).toEqual(['purpose=', 'purpose=']);
  const body = { purpose: null, id: null, cust_id: null, ...answers };
  expect(user.sentTo(SUBMIT).map((request) => request.body)).toEqual([body, body]);
});

test('the scoreboard is asked for at each visit, and shows no cards of before', async () => {
  const user = signedInAs('kavya');
  const model = start(user.bus);
  const board = () => model.getState().scoreboard;
  await user.tell(pellwick.scoreboard);
  expect(board().stalls).toHaveLength(9);

  user.answer(SCOREBOARD, { message: 'Come back tomorrow' }, 500);
  user.trigger(pellwick.scoreboard);
  // The event isn't awaited, so this sees the time between request and answer, when the nine cards
  // of before are already gone.
  expect(board()).toEqual({ stalls: null, loading: true, failed: false });
  await settled();
  expect(board()).toEqual({ stalls: null, loading: false, failed: true });
  expect(user.alerts).toEqual(['Come back tomorrow']);
  expect(user.queriesTo(SCOREBOARD)).toEqual(['', '']);
});

test('cards of one user that come late are not shown to the next', async () => {
  const user = signedInAs('kavya');
  // The form is what the first user has, and the scoreboard is still on its way when the next one
  // comes.
  await expectNothingLeft(user, start(user.bus), {
    has: () => user.trigger(pellwick.initTakeAction),
    awaits: () => user.trigger(pellwick.scoreboard),
  });
});
