/*
 * Takes one user through a refused and an accepted contest entry, and checks what the form holds
 * after each, which alerts came and what was sent.
 */
import { expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { start } from './start';

const { contest } = events;

test('after an entry the form is loaded anew for the next one, after a refusal it stays', async () => {
  const user = signedInAs('kavya');
  const model = start(user.bus);
  const form = () => model.getState().digest.actionable;
  // Waits until the form has loaded, since the answers are filled into the loaded form.
  const open = async () => {
    user.trigger(contest.initTakeAction);
    await settled();
  };
  const enter = async () => {
    const answers = { region: 'South', team: 'Madurai Tigers', slogan: 'Every shop counts' };
    for (const [field, answer] of Object.entries(answers)) user.trigger(contest.autoSave, field, answer);
    user.trigger(contest.takeAction);
    await settled();
  };

  await open();
  user.answer('contest_dsl_submit.php', { message: 'The contest begins on Monday' }, 400);
  await enter();
  expect(valuesIn(form()).slogan).toBe('Every shop counts');
  // Opening the form again drops the answers that the refusal had left in it.
  await open();
  expect(valuesIn(form()).slogan).toBeNull();

  user.answer('contest_dsl_submit.php', { message: 'Thank you' });
  await enter();
  expect(valuesIn(form()).slogan).toBeNull();
  expect(user.alerts).toEqual(['The contest begins on Monday', 'Thank you']);
  // Two loads come from the two calls of open, the third from the accepted entry. The refusal adds
  // none.
  expect(user.sentTo('contest_dsl.php').map(({ query }) => query)).toEqual([
    'purpose=',
    'purpose=',
    'purpose=',
  ]);
  // Index 1 is the accepted entry; the refused one was sent before it.
  expect(user.sentTo('contest_dsl_submit.php')[1]?.body).toEqual({
    purpose: null,
    id: null,
    cust_id: null,
    region: 'South',
    team: 'Madurai Tigers',
    slogan: 'Every shop counts',
  });
});
