/*
 * Drives the assignment form from outside: events go in over the bus, and the checks read the
 * model's state, the bodies posted to `assign`, and the alerts and questions that come back.
 * Before each test a new user and model are made, and a listener answers confirm questions from
 * `confirms` while `asked` records them. `choose` fills the form, after which a test may set the
 * server's answer with `user.answer` or keep it back with `user.hold`. What it returns lets the
 * answer through, so events put in between happen while the request is on its way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { signedOnAs } from '../tasks/scenario';
import { type Assign, mastersIn } from './models/assign';
import { start } from './start';

const { assign } = events.tasks;

/**
 * Shares its id with `JOINERS`, so in the posted assignees only `type` and the label tell the two
 * apart.
 */
const KAVYA = { id: 204, label: 'Kavya Krishnan', type: 'USER' };
const JOINERS = { id: 204, label: 'New Joiners', type: 'GROUP' };
const ANJALI = { id: 231, label: 'Anjali Nair' };

let user: ReturnType<typeof signedOnAs>;
let model: Assign;

beforeEach(() => {
  user = signedOnAs();
  model = start(user.bus).assign;
  // The model shows a result in the form only while the route is `tasks/assign`. From elsewhere a
  // success goes to `flash.show`, and a refusal becomes a question about going back.
  location.hash = '#/tasks/assign';
  confirms = [true];
  user.bus.bind(events.ui.confirm, (question, title, accepted, ...buttons) => {
    asked(question, title, buttons);
    // With `[false, true]` the first question takes `false` off the list and the second reads
    // `true`, which then stays for later ones. A declined question just never calls `accepted`.
    if (confirms.length > 1 ? confirms.shift() : confirms[0]) accepted?.();
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  // The mock is made once for the whole module, while tests compare its complete list of calls, so
  // it has to start empty each time.
  asked.mockReset();
});

const form = () => model.getState();
const posts = () => user.sentTo('assign').map(({ body }) => body);
/** Whether the next questions are confirmed; the last answer holds on. */
let confirms: boolean[];
const asked = vi.fn();

/** What the posts have told of the user's answers. */
const answers = () => posts().map((body) => [body?.reassign, body?.exclude_lower_level_reassign]);

/** Has the form be about masters of one kind, for Kavya and with Anjali's help. */
function choose(type: 'category' | 'group' | 'task', id: number): void {
  // The kind comes first, because `changeType` empties the masters when the kind differs from the
  // present one.
  user.trigger(assign.type, type);
  user.trigger(assign.updateMasters, [{ id, label: 'Any' }]);
  user.trigger(assign.updateEmployees, [KAVYA]);
  user.trigger(assign.updateMentor, ANJALI);
  user.trigger(assign.updateAssessedBy, ANJALI);
}

test('the request tells people and groups of one id apart, and the form is empty after it', async () => {
  await user.tell(assign.fetchAssignees, 'joiners');
  expect(form().assignees).toEqual([JOINERS]);
  choose('task', 1011);
  user.trigger(assign.updateEmployees, [KAVYA, JOINERS]);
  user.trigger(assign.updateMentor, null);
  user.trigger(assign.assignType, 'group');
  const answered = user.hold('assign');
  await user.tell(assign.assignTask);
  // Sends nothing: the same masters are still on their way, so `leave()` refuses them. That is why
  // `loading` has one entry and `posts()` one body.
  await user.tell(assign.assignTask);
  expect(form().loading).toHaveLength(1);
  await answered();

  expect(posts()).toEqual([
    {
      assign_type: 2,
      assignees: [KAVYA, JOINERS],
      masters: [{ id: 1011 }],
      type: 'TASK',
      reassign: false,
      exclude_lower_level_reassign: null,
      mentor: {},
      assessed_by: ANJALI,
      create_from_master: null,
    },
  ]);
  expect(form()).toMatchObject({ snackBar: true, snackBarMessage: 'Task assigned Successfully' });
  expect(form()).toMatchObject({ type: 'category', assignType: 'individual', masters: [], assessedBy: null });
  // `assignees` is what the picker found, not what was chosen, and `resetAssignState` carries it
  // over while the chosen employees go.
  expect(form()).toMatchObject({ assignedEmployees: [], assignees: [JOINERS], loading: [] });
});

test.each([200, 201, 204])(
  'an assignment accepted with the status %i is told and clears the form',
  async (status) => {
    choose('task', 1011);
    // A `Response` with the status 204 can't be built with a body, not even an empty string, hence
    // the `null`. The other two have an empty body, which the request allows by `mayBeEmpty`.
    vi.mocked(fetch).mockResolvedValueOnce(new Response(status === 204 ? null : '', { status }));
    await user.tell(assign.assignTask);
    expect(form()).toMatchObject({ snackBarMessage: 'Task assigned Successfully', masters: [] });
    expect(user.alerts).toEqual([]);
  },
);

test('the server may ask twice, and hears both answers', async () => {
  choose('category', 2);
  // One event leads to two posts. The first is refused with the question about reassigning, which
  // `confirms` accepts at once; the second, now with `reassign: true`, is refused with the one
  // about lower levels, and that opens the modal.
  await user.tell(assign.assignTask);
  const question = expect.stringContaining('Do you want to reassign it?');
  expect(asked.mock.calls).toEqual([[question, 'Reassign ', ['Reassign', 'Cancel']]]);
  expect(form()).toMatchObject({ displayModal: true, loading: [] });
  expect(form().errorMessage).toContain('exclude it?');
  // The empty id means excluding: `!''` is true, so the third body holds `[true, true]`. A button
  // with an id gives false.
  await user.tell(assign.toggleExcludeLowerLevel, '');
  expect(answers()).toEqual([
    [false, null],
    [true, null],
    [true, true],
  ]);
  expect(form()).toMatchObject({ displayModal: false, snackBar: true });
});

test('whoever declines a later question takes back the earlier answers too', async () => {
  choose('category', 2);
  await user.tell(assign.assignTask);
  // Closes the modal without a post and sets both answers back to null, so the next request starts
  // again with `[false, null]`.
  await user.tell(assign.toggleReassign);
  expect(form()).toMatchObject({ displayModal: false, reassign: null, excludeLowerLevelReassign: null });

  user.answer('assign', { lower_level_assigned: true, message: 'Lower levels?' }, 422);
  confirms = [false];
  await user.tell(assign.assignTask);
  user.answer('assign', { reassign: true, message: 'Again?' }, 422);
  // Posts `[true, false]` and is asked once more whether to reassign. `assignAgain` clears both
  // answers before it asks, so after the declined question the last post is `[false, null]` again.
  await user.tell(assign.toggleExcludeLowerLevel, 'reassign-include');
  await user.tell(assign.assignTask);
  // The first two bodies belong to the assignment at the top of the test, which was confirmed
  // once.
  expect(answers().slice(2)).toEqual([
    [false, null],
    [true, false],
    [false, null],
  ]);
});

test('a question goes with what it was about', async () => {
  choose('group', 103);
  await user.tell(assign.assignTask);
  expect(form().displayModal).toBe(true);
  // Changing the employees spreads `UNASKED` into the state, which closes the modal. An answer
  // given for Kavya must not count for another assignee.
  user.trigger(assign.updateEmployees, [JOINERS]);
  expect(form().displayModal).toBe(false);
});

test.each([
  { body: { message: 'Nobody is in this group.' }, status: 422, says: /^Nobody is in this group\.$/ },
  { body: '<html>Bad gateway</html>', status: 502, says: /was not assigned/ },
  { body: undefined, status: 0, says: /was not assigned/ },
])('a refusal with $status is told, and the form stays filled', async ({ body, status, says }) => {
  choose('task', 1011);
  // Leaves an older message showing, so that `snackBar: false` below proves that the post took it
  // away.
  user.trigger(assign.snackBar, true, 'Please Fill Mandatory Fields');
  // The status 0 stands for no answer at all: `fetch` itself rejects, as it does when the network
  // fails.
  if (status) user.answer('assign', body, status);
  else vi.mocked(fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await user.tell(assign.assignTask);
  expect(user.alerts).toEqual([expect.stringMatching(says)]);
  expect(form()).toMatchObject({ loading: [], snackBar: false, masters: [{ id: 1011 }] });
});

test('a master becomes a normal task only after a question', async () => {
  confirms = [false, true];
  choose('group', 103);
  user.trigger(assign.toggleCreateFromMaster);
  // The question is declined, so `post` is never reached and the form keeps its choices for the
  // second try.
  await user.tell(assign.assignTask);
  expect(posts()).toEqual([]);
  await user.tell(assign.assignTask);
  expect(posts()).toMatchObject([{ create_from_master: true }]);
  expect(asked.mock.calls[0]?.slice(1)).toEqual(['Warning', ['Ok', 'Cancel']]);

  choose('group', 104);
  user.trigger(assign.toggleCreateFromMaster);
  // Twice toggled, the value goes from null to true and then to false. The body therefore holds
  // `false`, where an untouched form posts null.
  user.trigger(assign.toggleCreateFromMaster);
  await user.tell(assign.assignTask);
  expect(posts()[1]).toMatchObject({ create_from_master: false });
});

test('a late answer leaves alone what was chosen since', async () => {
  const shown = vi.fn();
  user.bus.bind(events.flash.show, shown);
  choose('task', 1021);
  let answered = user.hold('assign');
  user.trigger(assign.assignTask);
  location.hash = '#/tasks/master';
  // Takes back only the toggle and the questions. The masters stay, so the form still counts as
  // being about task 1021 when the answer comes, and the success clears it.
  user.trigger(assign.resetOnlyToggle);
  await answered();
  expect(shown).toHaveBeenCalledWith('Task assigned Successfully: Any');
  expect(form()).toMatchObject({ masters: [], snackBar: false });

  choose('group', 103);
  answered = user.hold('assign');
  user.trigger(assign.assignTask);
  // The form now reads `group 104` while the request left as `group 103`. Its refusal may not open
  // the modal over the new choice, so it is told as an alert that begins with the label of the old
  // one.
  choose('group', 104);
  await answered();
  expect(form()).toMatchObject({ displayModal: false, masters: [{ id: 104 }] });
  expect(user.alerts).toEqual([expect.stringMatching(/^Any: .* exclude it\?$/)]);
});

test('an assignment that was refused after its user had left leads back to the whole form', async () => {
  // Declines the offer to go back, which shows that the form stays filled whatever the user
  // answers.
  confirms = [false];
  choose('group', 103);
  user.trigger(assign.updateMentor, null);
  user.answer('assign', { message: 'Nobody is in this group.' }, 422);
  const answered = user.hold('assign');
  user.trigger(assign.assignTask);
  location.hash = '#/tasks/master';
  user.trigger(assign.resetOnlyToggle);
  await answered();
  expect(asked.mock.calls).toEqual([
    ['"Any" was not saved: Nobody is in this group.\n\nGo back to it?', 'Not saved', []],
  ]);
  expect(form()).toMatchObject({ masters: [{ id: 103 }], assignedEmployees: [KAVYA], loading: [] });
  // The reason is already in the question, so no alert repeats it.
  expect(user.alerts).toEqual([]);
});

test('a master is assigned while another is on its way, whose success is told under its own name', async () => {
  const shown = vi.fn();
  user.bus.bind(events.flash.show, shown);
  user.answer('assign', {});
  choose('task', 1021);
  const answered = user.hold('assign');
  user.trigger(assign.assignTask);
  choose('task', 1011);
  // `loading` holds `task 1021` alone, so the form may send `task 1011` meanwhile. Of the two
  // triggers that follow, only the first sends it.
  expect(form().loading).not.toContain(mastersIn(form()));
  user.trigger(assign.assignTask);
  user.trigger(assign.assignTask);
  await answered();
  expect(posts().map((body) => body?.masters)).toEqual([[{ id: 1021 }], [{ id: 1011 }]]);
  // Only task 1021 is told this way, as the form had moved on from it. The success of 1011 shows
  // in the form's own snack bar.
  expect(shown.mock.calls).toEqual([['Task assigned Successfully: Any']]);
  expect(form()).toMatchObject({ snackBarMessage: 'Task assigned Successfully', masters: [], loading: [] });
});

test('pickers offer what was found for the newest text, and for the present kind of master', async () => {
  const late = user.hold('users');
  user.trigger(assign.fetchEmployees, 'a', 'MENTOR');
  await user.tell(assign.fetchEmployees, 'anjali', 'MENTOR');
  // Each picker searches under its own topic, so this doesn't make the mentors' answer outdated.
  // The search for "anjali" does that to the one for "a".
  await user.tell(assign.fetchEmployees, 'divya', 'ASSESSE');
  await late();
  expect(form().mentors).toMatchObject([{ label: 'Anjali Nair' }]);
  expect(form().assessees).toMatchObject([{ label: 'Divya Raman' }]);
  expect(user.queriesTo('users')).toContain('user_name=anjali');

  user.trigger(assign.type, 'task');
  await user.tell(assign.updateFilter, 'level 3');
  expect(user.queriesTo('task_template')).toEqual(['subject=level+3']);
  const categories = user.hold('task_template');
  user.trigger(assign.updateFilter, '');
  // Besides dropping the search, the change of kind has to set `searchLoading` to false itself,
  // because a dropped answer returns before it would clear the mark.
  user.trigger(assign.type, 'group');
  await categories();
  expect(form()).toMatchObject({ options: [], searchLoading: false });

  await user.tell(assign.updateFilter, 'stock');
  const found = form().options;
  // A failure clears the mark but leaves the list, so the options are still those found for
  // "stock".
  user.answer('groups', {}, 500);
  await user.tell(assign.updateFilter, 'xyz');
  expect(form()).toMatchObject({ options: found, searchLoading: false });
});
