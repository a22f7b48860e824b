/*
 * Plays through the update of one task: choosing a status, a time and a comment, saving them, and
 * rating the task once it is finished. The tests trigger the events of the page, then look at the
 * bodies that were sent, at the state of the update and at whether the router went back. Later
 * tests let answers arrive after the user has left, to show that a change belongs to its task and
 * not to the page that happens to be open. Each test begins on the update page of `TASK`, with the
 * task loaded.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { router } from '../../routes';
import { signedOnAs } from '../scenario';
import { Main } from './main';
import { closeRating, resumeUpdate } from './task_update';

const { pipeline, taskUpdate } = events.tasks;
/** In progress, and Kavya's to move on. */
const TASK = 101;

let user: ReturnType<typeof signedOnAs>;
let main: Main;
/**
 * One mock for the whole file, so its calls are cleared after each test. Otherwise the counts of
 * steps back would add up.
 */
const back = vi.fn();

beforeEach(async () => {
  // Months count from 0, so this is 5 March 2025, 09:30, the time that is proposed for status 8
  // below.
  vi.setSystemTime(new Date(2025, 2, 5, 9, 30));
  user = signedOnAs();
  main = new Main(user.bus);
  vi.spyOn(router, 'back').mockImplementation(back);
  location.hash = `#/tasks/update/${TASK}`;
  await user.tell(pipeline.viewTask, TASK);
  user.answer('update_status', { id: TASK });
  user.answer('rating', { id: TASK });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  back.mockReset();
});

const update = () => main.getState().taskUpdate;
const detail = () => main.getState().taskDetail;
const sent = () => user.sentTo('update_status').map(({ body }) => body);

/**
 * The task stands at status 2, which goes along with every new status.
 */
const move = { old_status_id: 2 };

// Without `sends` nothing may go out: neither for an empty form, nor for status 2, which the task
// already has, nor for status 9 without a comment. Status 8 brings a time, proposed or entered,
// and the "T" between date and time is sent as a space. An emptied time leaves `scheduled_date`
// out.
test.each([
  { chosen: undefined, comment: '', sends: undefined },
  { chosen: 2, comment: '', sends: undefined },
  { chosen: undefined, comment: 'Half done', sends: { notes: 'Half done' } },
  { chosen: 4, comment: '', sends: { ...move, status_id: 4, notes: '' } },
  { chosen: 8, comment: '', sends: { ...move, status_id: 8, scheduled_date: '2025-03-05 09:30', notes: '' } },
  { chosen: 8, time: '2025-03-07T16:00', comment: '', sends: { scheduled_date: '2025-03-07 16:00' } },
  { chosen: 8, time: '', comment: '', sends: { ...move, status_id: 8, notes: '' } },
  { chosen: 9, comment: '', sends: undefined, says: 'Please provide a reason for abort' },
  { chosen: 9, comment: 'Not needed', sends: { ...move, status_id: 9, notes: 'Not needed' } },
])('$chosen with "$comment" and the time $time sends $sends', async (change) => {
  if (change.chosen) user.trigger(taskUpdate.changeStatus, change.chosen);
  // Compared with `undefined` because an empty time is a case of its own.
  if (change.time !== undefined) user.trigger(taskUpdate.changeStartTime, change.time);
  user.trigger(taskUpdate.updateComment, change.comment);
  await user.tell(taskUpdate.save, TASK);

  const { sends, says, time } = change;
  // A row with an entered time lists only the date and is matched in part. The empty time counts
  // as false here, so that row is compared in full, which shows that no date is sent.
  const expected = sends && (time ? expect.objectContaining(sends) : sends);
  expect(sent()).toEqual(expected ? [expected] : []);
  expect(back).toHaveBeenCalledTimes(sends ? 1 : 0);
  expect(update().snackBar ? update().snackBarMessage : undefined).toBe(says);
});

test('a time is proposed only while a status is chosen that needs one, and the task does not have yet', async () => {
  // Status 8 proposes a time, and the move on to 4 has to take it away again.
  for (const chosen of [8, 4]) user.trigger(taskUpdate.changeStatus, chosen);
  await user.tell(taskUpdate.save, TASK);
  expect(sent()).toEqual([{ ...move, status_id: 4, notes: '' }]);

  // Now the task itself is at status 8, so choosing 8 is no change and proposes nothing.
  user.answer(String(TASK), { id: TASK, status: { id: 8, label: 'Scheduled' } });
  await user.tell(pipeline.viewTask, TASK);
  user.trigger(taskUpdate.changeStatus, 8);
  expect(update().scheduledTime).toBeNull();
});

test('a refused status loads the task anew, and the reason and the comment outlast that', async () => {
  user.trigger(taskUpdate.changeStatus, 4);
  user.trigger(taskUpdate.updateComment, 'No time');
  user.answer('update_status', { message: 'Somebody was faster' }, 422);
  // The task was already loaded before the test, so only the difference counts.
  const loads = user.sentTo(String(TASK)).length;
  await user.tell(taskUpdate.save, TASK);

  expect(user.sentTo(String(TASK))).toHaveLength(loads + 1);
  expect(update()).toMatchObject({
    snackBar: true,
    snackBarMessage: 'Somebody was faster',
    newStatusId: null,
    comment: 'No time',
    loading: false,
  });
  // The refused status is gone from the choice, so the second attempt sends the comment alone.
  await user.tell(taskUpdate.save, TASK);
  expect(sent().at(-1)).toEqual({ notes: 'No time' });
});

// Neither an empty body nor one without a `message` gives a reason that could be shown, so the
// general message appears and status 4 stays chosen for another attempt.
test.each(['', { error: 'busy' }])(
  'without a reason (%j) the choice stays, and a second tap on "save" sends nothing twice',
  async (refusal) => {
    user.trigger(taskUpdate.changeStatus, 4);
    user.answer('update_status', refusal, 503);
    // Not awaited, so that the second "save" comes while the first is still on its way.
    user.trigger(taskUpdate.save, TASK);
    await user.tell(taskUpdate.save, TASK);
    expect(sent()).toHaveLength(1);
    expect(update()).toMatchObject({
      newStatusId: 4,
      snackBarMessage: 'The task was not updated. Check the network and try again.',
    });
  },
);

// The finished status is saved, but the page goes back only after the rating. That is why `back`
// is checked twice, and has been called just once at the end.
test.each([3, 5])('status %i asks for a rating, which stays open until it is saved', async (finished) => {
  user.trigger(taskUpdate.changeStatus, finished);
  await user.tell(taskUpdate.save, TASK);
  expect(update()).toMatchObject({ ratingRequired: true, star: 1 });
  expect(back).not.toHaveBeenCalled();

  user.trigger(taskUpdate.updateStar, 4);
  user.trigger(taskUpdate.updateReview, 'Well done');
  // A page of HTML is no reason to show either. The stars and the review stay for the next
  // attempt.
  user.answer('rating', '<html>busy</html>', 502);
  await user.tell(taskUpdate.rate, TASK);
  expect(update()).toMatchObject({
    ratingRequired: true,
    star: 4,
    review: 'Well done',
    snackBarMessage: 'The rating was not saved. Check the network and try again.',
  });

  // An empty object is enough for the rating to count as saved.
  user.answer('rating', {});
  await user.tell(taskUpdate.rate, TASK);
  expect(user.sentTo('rating').at(-1)?.body).toEqual({ rating: 4, comments: 'Well done', type: 'TASK' });
  expect(update().ratingRequired).toBe(false);
  expect(back).toHaveBeenCalledOnce();
});

test('a rating that is closed leaves the finished task, but not the page that shows one', async () => {
  user.trigger(taskUpdate.enableRating);
  user.trigger(closeRating, TASK);
  expect(back).toHaveBeenCalledOnce();

  // On the detail page closing only hides the rating, so the count of steps back stays at the one
  // from above.
  location.hash = `#/tasks/detail/${TASK}`;
  user.trigger(taskUpdate.enableRating);
  user.trigger(closeRating, TASK);
  expect(update().ratingRequired).toBe(false);
  expect(back).toHaveBeenCalledOnce();
});

/** Leaves one page of a task for another. */
function goTo(address: string): void {
  // Neither event names a task, so the address has to show the new page before they are triggered.
  location.hash = address;
  user.trigger(taskUpdate.reset);
  user.trigger(resumeUpdate);
}

// The 422 gives up the chosen status and its time, while the 500 keeps both for another attempt.
// The comment outlasts either.
test.each([
  ['Not yours', 422, { newStatusId: null, scheduledTime: null }],
  ['Busy', 500, { newStatusId: 8, scheduledTime: '2025-03-05T09:30' }],
])(
  'a change that is refused (%s) after the user has left moves no page, and waits on its own',
  async (reason, status, kept) => {
    const asked = vi.fn();
    user.bus.bind(events.ui.confirm, asked);
    user.trigger(taskUpdate.changeStatus, 8);
    user.trigger(taskUpdate.updateComment, 'On my way');
    // Holds the refusal back until task 100 is open and has a comment of its own.
    const release = user.hold('update_status');
    user.answer('update_status', reason, status);
    await user.tell(taskUpdate.save, TASK);
    goTo('#/tasks/update/100');
    await user.tell(pipeline.viewTask, 100);
    user.trigger(taskUpdate.updateComment, 'Another one');
    const loads = user.sentTo(String(TASK)).length;
    await release();

    expect(back).not.toHaveBeenCalled();
    // The user is no longer on the page of the task, so the reason comes as a question, asked
    // exactly once, and not in the snack bar.
    expect(asked.mock.calls.map(([question]) => question)).toEqual([expect.stringContaining(`: ${reason}`)]);
    // The refused task is loaded anew although another one is open, and the next check shows that
    // task 100 stays in view with its comment.
    expect(user.sentTo(String(TASK))).toHaveLength(loads + 1);
    expect([detail().data?.id, update().comment, update().snackBar]).toEqual([100, 'Another one', false]);

    goTo(`#/tasks/update/${TASK}`);
    expect(update()).toMatchObject({ ...kept, comment: 'On my way', loading: false });
    // Whoever leaves it once more has given it up.
    goTo('#/tasks/list');
    goTo(`#/tasks/update/${TASK}`);
    expect(update().comment).toBe('');
  },
);

test('whoever is back before the answer finds the change on its way, and it goes out once', async () => {
  user.trigger(taskUpdate.updateComment, 'On my way');
  const release = user.hold('update_status');
  await user.tell(taskUpdate.save, TASK);
  goTo('#/tasks/list');
  goTo(`#/tasks/update/${TASK}`);
  // The change is found again with `loading` set, which is why the "save" that follows sends
  // nothing. The answer then goes back once, as the user is on the page again.
  expect(update()).toMatchObject({ comment: 'On my way', loading: true });
  await user.tell(taskUpdate.save, TASK);
  await release();
  expect(sent()).toHaveLength(1);
  expect(back).toHaveBeenCalledOnce();
});

test('only the task that is open is shown and changed', async () => {
  const release = user.hold('100');
  await user.tell(pipeline.viewTask, 100);
  // The id is known at once, the data only with the answer. Until then a comment has no task to
  // belong to, and saving sends nothing.
  expect(detail()).toMatchObject({ id: 100, data: null, loading: true });
  user.trigger(taskUpdate.updateComment, 'Meant for another');
  await user.tell(taskUpdate.save, 100);
  expect(sent()).toEqual([]);

  await user.tell(pipeline.viewTask, 97);
  // The answer for task 100 arrives after 97 was opened, and must not replace it.
  await release();
  expect(detail()).toMatchObject({ data: { id: 97 }, loading: false });

  // An answer can succeed and still hold no task. An empty array counts as failed.
  user.answer('96', [], 200);
  await user.tell(pipeline.viewTask, 96);
  expect(detail()).toMatchObject({ id: 96, data: null, failed: true, loading: false });
  user.answer('97', { message: 'Busy' }, 500);
  await user.tell(pipeline.viewTask, 97);
  // Task 97 was loaded before, yet its earlier data is not shown when loading it again fails.
  expect(detail()).toMatchObject({ data: null, failed: true, error: 'Busy' });
});
