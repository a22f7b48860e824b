/*
 * Exercises the assessments of a user and a team, of the types kpi and arp, through bus events. It
 * checks the queries sent, the state, the alerts and the drafts kept in device storage. Storage
 * outlives a model, so signing in again within a test stands for a restart or a change of user.
 * Held answers let other events come between a submission and its result.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { EditedAssessment } from '../context/events/agile_cprr';
import { signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { setRequestHook } from '../lib/request';
import { deviceStorage } from '../lib/storage';
import { start } from './start';

const { agileCPRR } = events;
const SERVER = 'agile_cprr.php';
const OFFLINE = 'Unable to reach Tallis, Please check if you are online and try again.';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

/**
 * Both ids are stored before the model starts with that storage. Acting as another employee
 * changes only user_id, so the two can differ later on.
 */
function signIn(name: string, id: string): void {
  deviceStorage.setItem('user_id', id);
  deviceStorage.setItem('user_id_alias', id);
  user = signedInAs(name);
  model = start(user.bus, deviceStorage);
}

beforeEach(() => signIn('anita', '1'));
// Drafts and the request hook outlast a model, so both are reset here or they would reach the next
// test.
afterEach(() => {
  localStorage.clear();
  setRequestHook(() => 'send');
});

const state = () => model.getState();
const member = (id: string) => state().data?.team.find(({ emp_id }) => emp_id === id);
/**
 * The last argument marks the user's own comments, which land in selfComments. Without it the text
 * goes to editedComments, the remarks of the dialog.
 */
const write = (comments: string) => user.trigger(agileCPRR.updateEditedComments, comments, true);

/** Approves what a member has declared, with a value and remarks of the dialog. */
async function approve(id: string, kpi: string, remarks: string): Promise<void> {
  // A copy with the new value, so the member in the state keeps the old one until the approval has
  // gone through.
  const selected = { ...member(id), kpi } as EditedAssessment;
  // An empty text means that the dialog is visible; a successful approval sets it to "hidden".
  user.trigger(agileCPRR.updateAlert, '');
  user.trigger(agileCPRR.updateEditedComments, remarks);
  await user.tell(agileCPRR.submitKPI, id, true, { selected });
}

test('an approval sends what stands in the dialog, and leaves what the user is declaring alone', async () => {
  await user.tell(agileCPRR.getDetails, 'kpi');
  user.trigger(agileCPRR.updateKPI, 'self', '96');
  write('21 of 22 demos');
  await approve('2', '99', 'Fewer demos\n& more calls');
  // The line break and the ampersand have to arrive encoded, as %0A and %26, or the remarks would
  // be cut off at the "&".
  expect(user.queriesTo(SERVER).at(-1)).toBe(
    'emp_id=2&kpi=99&comments=Fewer+demos%0A%26+more+calls&purpose=approve&type=kpi',
  );
  // Approving writes kpi, here 99, and leaves the member's own declaration of 104 as it was.
  expect(member('2')).toMatchObject({ approved: true, kpi: '99', self_kpi: '104' });
  expect(state()).toMatchObject({
    data: { self_kpi: '96' },
    selfComments: '21 of 22 demos',
    alertVisible: 'hidden',
  });
  // Approving somebody else must not use up the user's own draft. It goes only once the user's own
  // submission has succeeded, as checked below.
  expect(deviceStorage.getItem('kpi_self_comments')).toBe('21 of 22 demos');

  await user.tell(agileCPRR.submitKPI, '1');
  expect(user.queriesTo(SERVER).at(-1)).toBe('emp_id=1&kpi=96&comments=21+of+22+demos&type=kpi');
  expect(state().data).toMatchObject({ kpi_status: 'submitted', self_kpi: '96' });
  expect(deviceStorage.getItem('kpi_self_comments')).toBeNull();
});

test('each user has one draft for each assessment, which outlasts a restart and other users', async () => {
  // Joins value and comments into one text: "104" and "% of the plan" give "104% of the plan".
  // Missing parts join as nothing, so "" means that there is no draft.
  const draftOf = async (type: 'kpi' | 'arp') => {
    await user.tell(agileCPRR.getDetails, type);
    const { data, selfComments } = state();
    return [data?.self_kpi, selfComments].join('');
  };
  signIn('harpreet', '3');
  await draftOf('arp');
  user.trigger(agileCPRR.updateKPI, 'self', '104');
  write('% of the plan');
  signIn('sneha', '8');
  expect([await draftOf('kpi'), await draftOf('arp')]).toEqual(['', '']);
  // The arp assessment was opened last, so kpi is opened again to make the next comments belong to
  // it.
  await draftOf('kpi');
  write('Two <br> renewals');
  expect(deviceStorage.getItem('kpi_self_comments')).toBe('Two <br> renewals');
  signIn('harpreet', '3');
  expect(await draftOf('arp')).toBe('104% of the plan');
  signIn('sneha', '8');
  expect(await draftOf('kpi')).toBe('Two <br> renewals');
  // The user acts as another employee.
  deviceStorage.setItem('user_id', '3');
  // Employee 3 has an arp draft on this device, yet it must stay hidden from a user who merely
  // acts as that employee.
  expect(await draftOf('arp')).toBe('');
});

test('the user hears how a submission ends, wherever that is, and a refused one loses nothing', async () => {
  await user.tell(agileCPRR.getDetails, 'kpi');
  // The list of alerts is taken once and grows as alerts come in, so the later checks see the
  // whole sequence.
  const [before, alerts] = [state().data, user.alerts];
  user.answer(SERVER, { message: 'The month is closed' }, 409);
  await approve('6', '10', 'On leave');
  // After a refusal the data is as before, the dialog is still open with its remarks, and nothing
  // is left marked as saving.
  expect(state()).toMatchObject({
    data: before,
    alertVisible: '',
    editedComments: 'On leave',
    saving: [],
  });

  // Another page is opened before the answer comes.
  user.answer(SERVER, { emp_id: '1', kpi_status: 'submitted' });
  const release = user.hold(SERVER);
  user.trigger(agileCPRR.submitKPI, '1');
  // A second submission while the first is under way must send nothing, hence the single query for
  // employee 1 below.
  user.trigger(agileCPRR.submitKPI, '1');
  user.trigger(agileCPRR.getHistory, '1', 'kpi');
  user.trigger(agileCPRR.getDetails, 'arp');
  await release();
  expect(alerts).toEqual(['The month is closed', 'Submitted successfully!']);
  // The submission still reports its success, but the history asked for on the page before doesn't
  // appear on the one now open.
  expect(state()).toMatchObject({ purpose: 'arp', loading: false, history: { history: [] } });
  expect(user.queriesTo(SERVER).filter((query) => query.startsWith('emp_id=1'))).toHaveLength(1);

  // A fetch that rejects has no message from the server, so the user gets the offline text
  // instead.
  vi.mocked(fetch).mockRejectedValue(new TypeError('Failed to fetch'));
  await user.tell(agileCPRR.submitKPI, '1');
  expect(alerts.at(-1)).toBe(OFFLINE);
});

test('a page that was left and opened again during a submission shows what came of it', async () => {
  await user.tell(agileCPRR.getDetails, 'kpi');
  user.trigger(agileCPRR.updateKPI, 'self', '70');
  write('A slow month');
  const release = user.hold(SERVER);
  await user.tell(agileCPRR.submitKPI, '1');
  // Opened again while the submission is still unanswered, so this request may bring the old
  // value.
  user.trigger(agileCPRR.getDetails, 'kpi');
  await release();
  // What was asked for meanwhile may be older than the value.
  expect(user.queriesTo(SERVER).slice(2)).toEqual(['type=kpi', 'type=kpi']);
  // The first two queries were the opening and the submission. Of the two after them, one is the
  // reopening and the other follows the submission, so that the value shown is the submitted 70.
  expect(state()).toMatchObject({ data: { kpi_status: 'submitted', self_kpi: '70' }, saving: [] });
});

test('submissions are held back like other writes while the user acts as another employee', async () => {
  // Refuses whatever names a feature it writes for and lets the rest through, so loading still
  // works.
  const hook = vi.fn(({ writesFor }) => (writesFor ? ('refuse' as const) : ('send' as const)));
  setRequestHook(hook);
  // The two types write for different features: kpi for agile_cprr, arp for arp.
  for (const [type, feature] of [['kpi', 'agile_cprr'] as const, ['arp', 'arp'] as const]) {
    await user.tell(agileCPRR.getDetails, type);
    await user.tell(agileCPRR.submitKPI, '1');
    expect(hook).toHaveBeenLastCalledWith(expect.objectContaining({ writesFor: feature }));
  }
  // Only the two loading requests got out. The refused submissions must also leave nothing in
  // saving, or the form would seem busy.
  expect(user.queriesTo(SERVER)).toEqual(['type=kpi', 'type=arp']);
  expect(state()).toMatchObject({ saving: [], data: { emp_id: '1' } });
});

test('nothing of one user reaches the next, nor does a late answer', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(agileCPRR.getDetails, 'kpi');
      await user.tell(agileCPRR.getHistory, '7', 'kpi');
      expect(state().history.history).toHaveLength(9);
    },
    // Neither event is awaited, so a submission and a history are both still open when the user
    // changes.
    awaits() {
      user.trigger(agileCPRR.submitKPI, '1');
      user.trigger(agileCPRR.getHistory, '7', 'kpi');
    },
  });
});
