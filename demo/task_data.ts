import { timeFromNow } from './task_dates';
import type { Template } from './task_master_data';
import { pointerTo } from './task_people';

export const OPEN = 1;
export const STARTED = 2;
export const DONE = 3;
export const ON_HOLD = 4;
export const CLOSED = 5;
export const SCHEDULED = 8;
export const ABORTED = 9;

/** At which level of the masters something is assigned. */
export type Level = 'CATEGORY' | 'GROUP' | 'TASK';

export interface Note {
  author: string;
  created_at: number;
  note: string[];
}

/** A task as it is kept. Users, status and importance go by their ids. */
export interface Task {
  id: number;
  subject: string;
  description: string;
  status: number;
  importance: number;
  sticky: boolean;
  owner: number;
  mentor: number | null;
  assessor: number | null;
  assignees: number[];
  /** What it was made from, and the level of the masters that was assigned. */
  template?: Template;
  level: Level;
  duration: number | null;
  due: string | null;
  scheduled: string | null;
  started: string | null;
  completed: string | null;
  created: string;
  resources: string[];
  notes: Note[];
  ratings: { user: { userName: string }; rating: number; comments: string }[];
  contexts?: object[];
}

export const plainTask = (): Omit<Task, 'id' | 'subject' | 'owner'> => ({
  description: '',
  status: OPEN,
  importance: 2,
  sticky: false,
  mentor: null,
  assessor: null,
  assignees: [],
  level: 'TASK',
  duration: null,
  due: null,
  scheduled: null,
  started: null,
  completed: null,
  created: timeFromNow(0),
  resources: [],
  notes: [],
  ratings: [],
});

export const fromTemplate = (template: Template) => ({
  subject: template.subject,
  description: template.description,
  resources: template.resources,
  duration: template.complexity.id * 45,
  template,
});

export function addNote(task: Task, user: number, ...lines: string[]): void {
  const note = lines.filter(Boolean);
  if (note.length > 0) task.notes.push({ author: pointerTo(user).label, created_at: Date.now(), note });
}

/** A rating stands among the comments, too: there its stars are written out. */
export function addRating(task: Task, user: number, rating: number, comments: string): void {
  task.ratings.push({ user: { userName: pointerTo(user).label }, rating, comments });
  addNote(task, user, `Rated ${'*'.repeat(rating)} star`, comments);
}
