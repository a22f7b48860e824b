/*
 * Turns an assignment of masters into tasks in taskBook. assign finds the templates and users that
 * are meant, checks them for faults, and then looks for tasks that these users have from the same
 * templates already. If such a task calls for a decision, a question goes back and nothing is
 * written; a second call with the answer filled in gets past it. Only after these checks does give
 * restart old tasks or add new ones.
 */
import { addTask, taskBook } from './task_book';
import { fromTemplate, type Level, plainTask, type Task } from './task_data';
import { categories, groups, HARD, MANDATORY, type Template, templates } from './task_master_data';
import { type Pointer, pointerTo, taskGroups, taskUsers } from './task_people';

export interface Assignment {
  /** 1 gives everybody a task of their own, 2 gives one task to all of them. */
  assign_type: number;
  /**
   * With the type GROUP the id is that of a group in taskGroups, otherwise that of a user.
   */
  assignees: { id: number; label: string; type: string }[];
  masters: { id: number }[];
  type: Level;
  reassign: boolean;
  /**
   * null means that nobody has answered yet; true leaves tasks from a lower level as they are,
   * false restarts them.
   */
  exclude_lower_level_reassign: boolean | null;
  mentor: Partial<Pointer>;
  assessed_by: Partial<Pointer>;
  create_from_master: boolean | null;
}

interface Refusal {
  message: string;
  lower_level_assigned?: boolean;
  reassign?: boolean;
}

interface Master {
  id: number;
  name: string;
  templates: Template[];
}

/**
 * From the lowest level to the highest: isBelow compares the places in this list.
 */
const LEVELS: Level[] = ['TASK', 'GROUP', 'CATEGORY'];

function mastersAt(level: Level): Master[] {
  if (level === 'TASK')
    return templates.map((each) => ({ id: each.id, name: each.subject, templates: [each] }));
  if (level === 'GROUP') {
    return groups.map(({ id, name, task_templates }) => ({ id, name, templates: task_templates }));
  }
  return categories.map((category) => ({
    id: category.id,
    name: category.name,
    templates: category.groups.flatMap((group) => group.task_templates),
  }));
}

/** The users who are meant, each of them once. */
function usersOf({ assignees }: Assignment): number[] {
  const ids = assignees.flatMap(({ id, type }) =>
    type === 'GROUP' ? (taskGroups.find((group) => group.id === id)?.members ?? []) : id,
  );
  // Somebody named both alone and through a group counts once, and ids that no user has drop out.
  return [...new Set(ids)].filter((id) => taskUsers.some((user) => user.id === id));
}

/** Gives tasks to users, or tells why not: for good, or until the question in the refusal is answered. */
export function assign(assignment: Assignment, owner: number): Refusal | undefined {
  const { type, create_from_master: isPlain } = assignment;
  const masters = mastersAt(type).filter(({ id }) => assignment.masters.some((master) => master.id === id));
  const wanted = masters.flatMap((master) => master.templates);
  const users = usersOf(assignment);
  const message = faultIn(assignment, wanted, users);
  if (message) return { message };
  // Plain tasks have no template to compare, so nothing counts as known and no question comes up.
  const known = isPlain ? [] : taskBook.filter((task) => isFrom(task, wanted) && isFor(task, users));
  const question = questionAbout(known, assignment);
  if (question) return question;

  const contents: Content[] = isPlain
    ? masters.map(({ name }) => ({ subject: name }))
    : wanted.map((template) => ({ ...fromTemplate(template), level: type }));
  // If users 4 and 7 get two templates that neither has yet, type 1 makes four tasks, two for [4]
  // and two for [7]; otherwise there are two tasks, each shared by [4, 7].
  for (const team of assignment.assign_type === 1 ? users.map((id) => [id]) : [users]) {
    for (const content of contents) give(content, team, { assignment, owner, known });
  }
  return undefined;
}

type Content = Pick<Task, 'subject'> & Partial<Task>;

/**
 * Compares the objects themselves, so a task has to hold the very template from the master data
 * and not a copy of it.
 */
const isFrom = ({ template }: Task, wanted: Template[]): boolean => wanted.some((each) => each === template);
const isFor = ({ assignees }: Task, users: number[]): boolean => assignees.some((id) => users.includes(id));
const isBelow = ({ level }: Task, type: Level): boolean => LEVELS.indexOf(level) < LEVELS.indexOf(type);

function faultIn({ type, mentor, assessed_by }: Assignment, wanted: Template[], users: number[]) {
  const isWhole = type !== 'TASK';
  if (wanted.length === 0) return 'There is nothing to learn in it yet.';
  if (users.length === 0) return 'Nobody is in this group.';
  // A whole group or category needs a mentor in any case, a single task only if one of its
  // templates is hard.
  if (!mentor.id && (isWhole || wanted.some(({ complexity }) => complexity.id === HARD))) {
    return 'Please choose a mentor.';
  }
  if (!assessed_by.id && (isWhole || wanted.some((each) => each.assessment_type.id === MANDATORY))) {
    return 'Please choose an assessor.';
  }
  const isOwnHelper = users.some((id) => id === mentor.id || id === assessed_by.id);
  return isOwnHelper ? 'Nobody can be their own mentor or assessor.' : '';
}

/** Asks about tasks that somebody has already: first what came with the same master, then what came alone. */
function questionAbout(known: Task[], assignment: Assignment): Refusal | undefined {
  const { type, reassign, exclude_lower_level_reassign: answer } = assignment;
  const again = known.find((task) => !isBelow(task, type));
  if (again && !reassign) {
    return { reassign: true, message: `${namesIn(again)} has it already. Do you want to reassign it?` };
  }
  const alone = known.find((task) => isBelow(task, type));
  if (!alone || answer !== null) return undefined;
  const message = `${namesIn(alone)} has "${alone.subject}" already. Reassign what was assigned alone, or exclude it?`;
  return { lower_level_assigned: true, message };
}

const namesIn = ({ assignees }: Task): string => assignees.map((id) => pointerTo(id).label).join(', ');

/** Gives one task to a team. What one of them has already starts anew, unless it is to be left as it is. */
function give(
  content: Content,
  team: number[],
  { assignment, owner, known }: { assignment: Assignment; owner: number; known: Task[] },
): void {
  const { type, mentor, assessed_by, exclude_lower_level_reassign: excludes } = assignment;
  const had = known.filter((task) => task.template === content.template && isFor(task, team));
  // Only tasks from a lower level can be kept, and only if the answer was to exclude them. Whoever
  // has one is left out of the new assignment.
  const kept = had.filter((task) => excludes && isBelow(task, type));
  const old = had.find((task) => !kept.includes(task));
  const assignees = team.filter((id) => !kept.some((task) => task.assignees.includes(id)));
  const people = { owner, mentor: mentor.id ?? null, assessor: assessed_by.id ?? null };
  const task = { ...plainTask(), ...people, ...content };
  // The old task keeps its id and its place in the book, while plainTask resets its status, notes,
  // ratings and times. Others who shared it stay on: an old task of [4, 9] given to [4, 7] ends up
  // with [4, 9, 7].
  if (old) Object.assign(old, task, { assignees: [...new Set([...old.assignees, ...assignees])] });
  else if (assignees.length > 0) addTask({ ...task, assignees });
}
