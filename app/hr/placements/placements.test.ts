/*
 * Plays a user who works through campuses, drives, candidate lists and assessments, and checks the
 * model's state, the requests sent, the alerts shown and the calls of router.back. Events go
 * through the bus of that user: tell is awaited until the work is done, while trigger only starts
 * it. Where a test needs an answer to arrive late, it holds an address, acts in the meantime and
 * then awaits the release. The model, the user and the spy are made anew before each test.
 */
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { events } from '../../context/events';
import type { Candidate, CandidateStatus } from '../../context/events/placements';
import { signedInAs, valuesIn } from '../../lib/demo_scenario';
import { expectNothingLeft } from '../../lib/next_user';
import { router } from '../../routes';
import { start } from '../start';

const { hr } = events;
const { placements } = hr;
const LISTS = 'recruitment.php';
const SUBMIT = 'recruitment_dsl_submit.php';

/**
 * With pages of 20, these 45 candidates take three requests: 20, 20 and 5.
 */
const WAITING = { id: 'waiting', label: 'To be assessed', count: 45 };
const SELECTED = { id: 'selected', label: 'Selected', count: 0 };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;
let back: MockInstance<typeof router.back>;

beforeEach(() => {
  user = signedInAs('anita');
  model = start(user.bus);
  // Replaced so that no real navigation happens and the tests can count how often the user was led
  // back.
  back = vi.spyOn(router, 'back').mockReturnValue();
  location.hash = '#/hr/placements';
});

/**
 * These are functions because the state has to be read afresh after each step; a value taken once
 * could be out of date by the next check.
 */
const state = () => model.getState().placements;
const listed = () => state().candidates.expel.candidates;
const form = () => state().assessment.digest.actionable;

/**
 * The order matters: choosing a campus clears both the drive and the status, so the campus comes
 * first. Despite the cast, the result is undefined when the list is empty or has failed, so a
 * caller that uses it needs a status with candidates.
 */
async function list(status: CandidateStatus, drive = '11'): Promise<Candidate> {
  user.trigger(placements.saveModel, 'clg', '1');
  user.trigger(placements.saveModel, 'drive', drive);
  user.trigger(placements.updateSelected, status);
  await user.tell(placements.list);
  return listed()?.[0] as Candidate;
}

test('another campus leaves no drive chosen, and nothing of the last one in sight or on its way', async () => {
  await list(WAITING);
  await user.tell(placements.gdSummary);
  expect(state().summary.rows?.[0]).toEqual(WAITING);
  // The summary and the next page are both under way when the campus changes. Their answers arrive
  // only at the release, and must then fill neither the summary nor the list of the new campus.
  const release = user.hold(LISTS);
  user.trigger(placements.gdSummary);
  user.trigger(placements.listMore);
  user.trigger(placements.saveModel, 'clg', '2');
  await release();
  expect(state()).toMatchObject({
    campuses: { selectedCollege: '2', selectedDrive: null },
    summary: { rows: null, loading: false },
    candidates: { selectedData: null, expel: { candidates: null, loading: false } },
  });
});

test('candidates come in pages, and none stand under another status whose list fails', async () => {
  await list(WAITING);
  // The first page of 20 is there already, so the lengths go 40, 45 and 45. The last round finds
  // the list complete; the three queries checked below show that it sends no fourth.
  for (const held of [40, 45, 45]) {
    await user.tell(placements.listMore);
    expect(listed()).toHaveLength(held);
  }
  const page = (offset: number) =>
    `offset=${offset}&page_size=20&purpose=gd_candidates&campus=1&drive=11&status=waiting`;
  expect(user.queriesTo(LISTS)).toEqual([page(0), page(20), page(40)]);
  // From here the lists fail, so a candidate still listed could only be left over from the status
  // before.
  user.answer(LISTS, { message: 'Closed' }, 500);
  user.trigger(placements.updateSelected, SELECTED);
  await user.tell(placements.list);
  expect(state().candidates.expel).toMatchObject({ candidates: null, failed: true });
});

test('without campuses the user is told why and returns, unless the next page has been opened by then', async () => {
  await user.tell(placements.fetchClgDrives);
  const { colleges } = state().campuses;
  expect(colleges?.[0]?.drives).toHaveLength(2);

  user.answer(LISTS, { message: 'Closed today' }, 500);
  const release = user.hold(LISTS);
  user.trigger(placements.fetchClgDrives);
  // Asking for the summary stands for having moved on. The failure of the campuses is then still
  // told, but must not lead the user back from the page opened since.
  user.trigger(placements.gdSummary);
  await release();
  expect([user.alerts, back.mock.calls]).toEqual([['Closed today'], []]);

  await user.tell(placements.fetchClgDrives);
  // The slice drops the alert that was checked above, so both of these messages belong to the
  // second attempt, in which nothing else was opened.
  expect(user.alerts.slice(1)).toEqual(['Closed today', 'Problem in fetching Recruitment details']);
  expect(back).toHaveBeenCalledExactlyOnceWith(1, '/hr/index');
  // The campuses fetched at the start outlast the failed attempts.
  expect(state().campuses).toMatchObject({ colleges, loading: false });
});

test('an assessment goes out for the drive and status that it was opened at, and leads back to the list', async () => {
  const candidate = await list(WAITING, '12');
  await user.tell(placements.initTakeAction, 'group_discussion', candidate);
  // The order of these keys counts, as URLSearchParams writes them in the order given and the
  // query is compared as text.
  const standing = { id: candidate.id, campus: '1', drive: '12', status: 'waiting' };
  expect(user.queriesTo('recruitment_dsl.php')).toEqual([
    `${new URLSearchParams(standing)}&purpose=group_discussion`,
  ]);
  // The drive in hand is now 11, while the form was opened at 12. The body sent below must still
  // say 12.
  user.trigger(placements.saveModel, 'drive', '11');
  user.trigger(placements.autoSave, 'came', 'no');
  await user.tell(placements.takeAction);
  const values = { came: 'no', remarks: null };
  expect(user.sentTo(SUBMIT)[0]?.body).toEqual({ ...standing, purpose: null, cust_id: null, ...values });
  expect(user.alerts).toEqual([`${candidate.candidate_name}: Not selected`]);
  expect(back).toHaveBeenCalledOnce();
  expect(form()?.subject).toBeNull();
});

test('whoever assesses the next candidate while one is saved stays at that', async () => {
  const candidate = await list(WAITING);
  const next = listed()?.[1] as Candidate;
  await user.tell(placements.initTakeAction, 'group_discussion', candidate);
  user.trigger(placements.autoSave, 'came', 'no');
  // The first save stays unanswered while the form of the next candidate is opened and filled in.
  const release = user.hold(SUBMIT);
  user.trigger(placements.takeAction);
  await user.tell(placements.initTakeAction, 'group_discussion', next);
  user.trigger(placements.autoSave, 'came', 'yes');
  user.answer(LISTS, {}, 500);
  await release();
  expect(back).not.toHaveBeenCalled();
  expect(form()?.subject?.candidate).toEqual(next);
  // The first candidate was given 'no', so a 'yes' here shows that the finished save has not
  // touched the newer form.
  expect(valuesIn(form()).came).toBe('yes');
  // The first one is not offered again, even if the list that says so does not come.
  expect(listed()?.[0]).toEqual(next);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(placements.fetchClgDrives);
      const candidate = await list(WAITING);
      await user.tell(placements.gdSummary);
      await user.tell(placements.initTakeAction, 'group_discussion', candidate);
    },
    // 20 of the 45 candidates are listed by then, so there is a further page to ask for.
    awaits: () => user.trigger(placements.listMore),
  });
});
