/*
 * Fills in the advance form through bus events and checks what is submitted and when the form is
 * fetched again. The setup opens the form and saves each field, so every test starts with a
 * complete entry.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { UserAuthorization } from '../lib/user_authorization';
import { start } from './start';

const { advanceEntry } = events;
const FORM = 'partner_collection_meta_form.php';
const SUBMIT = 'partner_collection_submit.php';
const ENTRY = { partner: 'Mehta Computers', amount: '5000', received_on: '2026-12-20', payment_mode: 'cash' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(async () => {
  // The accounts are set before the form opens, because opening it sends the account in force.
  UserAuthorization.updateAccounts([{ id: 'manager', name: 'Sales Manager' }]);
  user = signedInAs('anita');
  model = start(user.bus);
  await user.tell(advanceEntry.initTakeAction);
  for (const [field, value] of Object.entries(ENTRY)) user.trigger(advanceEntry.autoSave, field, value);
});
// The accounts are kept outside the model and would otherwise reach later tests.
afterEach(() => UserAuthorization.updateAccounts([]));

const amount = () => valuesIn(model.getState().digest.actionable).amount;

test('an advance goes out for the account in force, and the form starts anew', async () => {
  // Changed after the form was opened for "manager": the submission must read the account when it
  // is sent, and the new form must ask with it too.
  UserAuthorization.setAccount('dealer');
  await user.tell(advanceEntry.takeAction);
  expect(user.sentTo(SUBMIT)[0]?.body).toEqual({
    account: 'dealer',
    role_switch_key: 'advance_entry',
    purpose: null,
    id: null,
    cust_id: null,
    ...ENTRY,
    remarks: null,
  });
  expect(user.queriesTo(FORM)).toEqual(['account=manager&purpose=', 'account=dealer&purpose=']);
  expect(amount()).toBeNull();
});

test('a refused advance stays in the form, and one that was left while it was saved opens no new one', async () => {
  user.answer(SUBMIT, { message: 'The day is closed' }, 400);
  await user.tell(advanceEntry.takeAction);
  expect([user.alerts, amount()]).toEqual([['The day is closed'], '5000']);

  user.answer(SUBMIT, {});
  const release = user.hold(SUBMIT);
  await user.tell(advanceEntry.takeAction);
  // Leaving before the answer sets wasLeft, so the success handler doesn't call init(). The single
  // form request is the one from the setup.
  location.hash = '/customers/index';
  await release();
  expect(user.sentTo(FORM)).toHaveLength(1);
});
