/*
 * Drives the monthly plan by events on the bus of a signed-in demo user, and checks the state of
 * the model, the requests and the routes. `beforeEach` signs in anew and loads the list once, so
 * each test begins with submitted plans and one request for the list already made. Server answers
 * are replaced with `answer` or kept back with `hold`, which is how a save is made to end after
 * the user has gone on.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { monthlyPlan } = events;
const LIST = 'monthly_plan.php';
const FORM = 'monthly_plan_dsl.php';
const SUBMIT = 'monthly_plan_dsl_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

function signIn(): void {
  user = signedInAs('kavya');
  model = start(user.bus);
}

beforeEach(async () => {
  signIn();
  await user.tell(monthlyPlan.getSubmittedPlans);
});

/**
 * Functions and not values, because `model` is replaced before each test and its state changes
 * within one.
 */
const state = () => model.getState();
const values = () => valuesIn(state().actionable);
const firstPlan = () => {
  const [plan] = state().submittedPlans;
  // Without this, `editPlan` would get no plan and quietly open a new one, so a test of revising
  // would run on the wrong form.
  if (!plan) throw new Error('There is no plan');
  return plan;
};

test('a submitted plan is asked for and revised under its id, a new one is made without', async () => {
  const plan = firstPlan();
  await user.tell(monthlyPlan.editPlan, plan);
  expect(state().actionable?.subject?.plan).toEqual(plan);
  await user.tell(monthlyPlan.autoSave, 'visits', '55');
  await user.tell(monthlyPlan.takeAction);
  // A saved plan is let go, so the form no longer has a subject.
  expect(state().actionable?.subject).toBeNull();

  await user.tell(monthlyPlan.initTakeAction);
  // The months to choose from come with the form; the first one's id is what goes into the field
  // `month` below.
  const [month] = (state().actionable?.local.months ?? []) as { id: string }[];
  expect(values().visits).toBeNull();
  for (const [field, value] of Object.entries({ month: month?.id, visits: '30', orders: '9' })) {
    user.trigger(monthlyPlan.autoSave, field, value);
  }
  await user.tell(monthlyPlan.takeAction);

  // A new plan goes by two names: `init` asks for its form with the purpose `plan`, while
  // `takeAction` submits it with `null`. A revised one has its id in both places.
  expect(user.queriesTo(FORM)).toEqual([`purpose=${plan.id}`, 'purpose=plan']);
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toMatchObject([
    { purpose: plan.id, id: null, cust_id: null, visits: '55' },
    { purpose: null, id: null, cust_id: null, visits: '30', month: month?.id },
  ]);
  expect(user.routes).toEqual(['/monthly_plan/index', '/monthly_plan/index']);
});

test('a select of the form finds its options', async () => {
  await user.tell(monthlyPlan.initTakeAction);
  await user.tell(monthlyPlan.asyncParams, 'town', {});
  const town = state().actionable?.formElements.find(({ object }) => object.id === 'town');
  expect(town?.element.options?.length).toBeGreaterThan(3);
});

test('a list that can not be loaded keeps the plans, and says so', async () => {
  // Kept from before the failure, to compare with what is there after it.
  const { submittedPlans } = state();
  user.answer(LIST, { message: 'Closed for the night' }, 500);
  await user.tell(monthlyPlan.getSubmittedPlans);
  expect(state()).toMatchObject({ submittedPlans, failed: true, loading: false });
  expect(user.alerts).toEqual(['Closed for the night']);
  // An accepted answer without plans empties the list, unlike a failure, which leaves
  // `submittedPlans` out of the change.
  user.answer(LIST, {});
  await user.tell(monthlyPlan.getSubmittedPlans);
  expect(state()).toMatchObject({ submittedPlans: [], failed: false });
});

test('a plan that is saved late takes nobody away from the page that is open by then', async () => {
  await user.tell(monthlyPlan.editPlan, firstPlan());
  const release = user.hold(SUBMIT);
  await user.tell(monthlyPlan.takeAction);
  // Opens another form while the first plan is still on its way, so the late success finds the
  // user elsewhere.
  await user.tell(monthlyPlan.initTakeAction);
  await release();
  // The success leads nowhere, but the list is loaded again: one of the two requests below is from
  // `beforeEach`, the other follows the save.
  expect(user.routes).toEqual([]);
  expect(values()).toMatchObject({ visits: null });
  // The list may be in sight, and was loaded before.
  expect(user.sentTo(LIST)).toHaveLength(2);
});

test('a plan that could not be saved after the user had gone on to another is found as it was left', async () => {
  const plan = firstPlan();
  await user.tell(monthlyPlan.editPlan, plan);
  await user.tell(monthlyPlan.autoSave, 'visits', '55');
  user.answer(SUBMIT, { message: 'Closed for the night' }, 500);
  const release = user.hold(SUBMIT);
  await user.tell(monthlyPlan.takeAction);
  await user.tell(monthlyPlan.initTakeAction);
  await release();
  // The failure of the first plan leaves the form of the new one alone.
  expect(values()).toMatchObject({ visits: null });

  await user.tell(monthlyPlan.editPlan, plan);
  expect(values()).toMatchObject({ visits: '55' });
  // Still two requests for a form after three openings: the last one shows what was kept, with the
  // 55 in it, and doesn't ask the server.
  expect(user.queriesTo(FORM)).toEqual([`purpose=${plan.id}`, 'purpose=plan']);
});

test('the next user finds nothing of what was shown', async () => {
  // Starts over, so that the model handed on doesn't hold the list that `beforeEach` has loaded.
  signIn();
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(monthlyPlan.getSubmittedPlans);
      await user.tell(monthlyPlan.editPlan, firstPlan());
    },
  });
});
