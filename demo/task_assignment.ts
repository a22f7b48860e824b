import { addTask, fromTemplate, type Level, plainTask, type Task, taskBook } from './task_data';
import { categories, groups, type Template, templates } from './task_master_data';
import { type Pointer, pointerTo, taskGroups, taskUsers } from './task_people';

export interface Assignment {
  /** 1 gives everybody a task of their own, 2 gives one task to all of them. */
  assign_type: number;
  assignees: { id: number; label: string; type: string }[];
  masters: { id: number }[];
  type: Level;
  reassign: boolean;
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
  return [...new Set(ids)].filter((id) => taskUsers.some((user) => user.id === id));
}

/** Gives tasks to users, or tells why not: for good, or until the question in the refusal is answered. */
export function assign(assignment: Assignment, owner: number): Refusal | undefined {
  const { type, assign_type, mentor, assessed_by, create_from_master: isPlain } = assignment;
  const masters = mastersAt(type).filter(({ id }) => assignment.masters.some((master) => master.id === id));
  const wanted = masters.flatMap((master) => master.templates);
  const users = usersOf(assignment);
  if (wanted.length === 0) return { message: 'There is nothing to learn in it yet.' };
  if (users.length === 0) return { message: 'Nobody is in this group.' };
  if (users.some((id) => id === mentor.id || id === assessed_by.id)) {
    return { message: 'Nobody can be their own mentor or assessor.' };
  }
  const known = isPlain ? [] : taskBook.filter((task) => isFrom(task, wanted) && isFor(task, users));
  const question = questionAbout(known, assignment);
  if (question) return question;

  const people = { mentor: mentor.id ?? null, assessor: assessed_by.id ?? null, owner };
  const contents: Content[] = isPlain
    ? masters.map(({ name }) => ({ subject: name }))
    : wanted.map((template) => ({ ...fromTemplate(template), level: type }));
  for (const team of assign_type === 1 ? users.map((id) => [id]) : [users]) {
    for (const content of contents) {
      const had = known.filter((task) => task.template === content.template && isFor(task, team));
      const kept = assignment.exclude_lower_level_reassign ? had.filter(({ level }) => level !== type) : [];
      const assignees = team.filter((id) => !kept.some((task) => task.assignees.includes(id)));
      const old = had.find((task) => !kept.includes(task));
      const task = { ...plainTask(), ...people, ...content };
      if (old) Object.assign(old, task, { assignees: [...new Set([...old.assignees, ...assignees])] });
      else if (assignees.length > 0) addTask({ ...task, assignees });
    }
  }
  return undefined;
}

type Content = Pick<Task, 'subject'> & Partial<Task>;

const isFrom = ({ template }: Task, wanted: Template[]): boolean => wanted.some((each) => each === template);
const isFor = ({ assignees }: Task, users: number[]): boolean => assignees.some((id) => users.includes(id));

/** Asks about tasks that somebody has already: first what came with the same master, then what came alone. */
function questionAbout(known: Task[], assignment: Assignment): Refusal | undefined {
  const { type, reassign, exclude_lower_level_reassign: answer } = assignment;
  const again = known.find(({ level }) => level === type);
  if (again && !reassign) {
    return { reassign: true, message: `${namesIn(again)} has it already. Do you want to reassign it?` };
  }
  const lower = known.find(({ level }) => LEVELS.indexOf(level) < LEVELS.indexOf(type));
  if (!lower || answer !== null) return undefined;
  const message = `${namesIn(lower)} has "${lower.subject}" already. Reassign what was assigned alone, or exclude it?`;
  return { lower_level_assigned: true, message };
}

const namesIn = ({ assignees }: Task): string => assignees.map((id) => pointerTo(id).label).join(', ');
