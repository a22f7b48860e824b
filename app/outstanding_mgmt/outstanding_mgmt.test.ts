/*
 * Runs the started feature against a signed-in demo user, sending events on the bus and reading
 * the model's state and the queries that went out. It covers repeated visits, incomplete and
 * failed answers, and the handover to the next user. Each test gets a new user and a new model, so
 * recorded queries do not add up across tests.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { outstandingMgmt } = events;
const PATH = 'outstanding_mgmt.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});

/**
 * Serves both as the card that the user picks and as one that the summary has to contain, so it
 * must equal the demo data field by field.
 */
const TOTAL = { id: 'all', text: '₹11,64,600', summary: 'Total outstanding', type: 'single' };

test('what customers owe is asked for each time', async () => {
  user.trigger(outstandingMgmt.updateData, TOTAL);
  // Two equal visits, so that an answer kept from the first would show as a missing query in the
  // second.
  for (let visit = 0; visit < 2; visit++) {
    user.trigger(outstandingMgmt.summary);
    await user.tell(outstandingMgmt.list);
    const { details, list } = model.getState();
    expect(details.approval_wise).toContainEqual(TOTAL);
    expect(details.age_wise).toHaveLength(4);
    expect(list.expel).toMatchObject({ selectedCard: TOTAL, totalCount: 45, nextAvailable: true });
    const [customer] = list.expel.customers ?? [];
    // Without a customer nothing is triggered here, and the count of two detail queries at the end
    // would fail.
    if (customer) user.trigger(outstandingMgmt.detail, customer);
    await settled();
  }
  // One visit asks for the cards once and for the first 20 of the 45 customers once.
  const visit = ['purpose=summary', 'offset=0&page_size=20&purpose=customer_list&id=all'];
  expect(user.queriesTo(PATH)).toEqual([...visit, ...visit]);
  expect(user.queriesTo('get_reminder_details.php')).toHaveLength(2);
});

test('a section that the answer lacks is empty, and all are gone after a failure', async () => {
  const load = async (answer: unknown, status?: number) => {
    user.answer(PATH, answer, status);
    await user.tell(outstandingMgmt.summary);
    return model.getState().details;
  };
  // The answer has no age_wise, which has to become an empty list and not null: null stands for
  // not loaded.
  const found = { loading: false, failed: false, approval_wise: [TOTAL], age_wise: [] };
  expect(await load({ approval_wise: [TOTAL] })).toEqual(found);
  // Runs on the model that holds the cards of the load before, so the nulls show that a failure
  // removes them.
  expect(await load({ message: 'Closed' }, 500)).toEqual({
    loading: false,
    failed: true,
    approval_wise: null,
    age_wise: null,
  });
});

test('nothing is left to the next user', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      user.trigger(outstandingMgmt.summary);
      user.trigger(outstandingMgmt.updateData, TOTAL);
      await user.tell(outstandingMgmt.list);
    },
  });
});
