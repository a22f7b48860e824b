import { people } from './people';

/** How the task server points to another record. */
export interface Pointer {
  id: number;
  label: string;
}

/** Somebody whom the task server knows: whoever signs in, and colleagues who only appear in tasks. */
export interface TaskUser extends Pointer {
  /** The name to sign in with. */
  user?: string;
  reportsTo?: number;
}

export interface TaskGroup extends Pointer {
  members: number[];
}

export const ANITA = 201;
export const KAVYA = 204;
export const FARHAN = 202;
export const ROHIT = 207;
export const ANJALI = 231;
const HARPREET = 203;
const RAMESH = 232;
const NAMESAKE = 233;
const DIVYA = 234;
const SURESH = 235;

const colleague = (id: number, label: string, reportsTo: number): TaskUser => ({ id, label, reportsTo });

export const taskUsers: TaskUser[] = [
  ...people.map(({ id, name, user, account }) => ({
    id: 200 + Number(id),
    label: name,
    user,
    reportsTo: account === 'employee' ? ANITA : undefined,
  })),
  colleague(ANJALI, 'Anjali Nair', ANITA),
  colleague(RAMESH, 'Ramesh Kumar', KAVYA),
  colleague(NAMESAKE, 'Ramesh Kumar', KAVYA),
  colleague(DIVYA, 'Divya Raman', KAVYA),
  colleague(SURESH, 'Suresh Patil', KAVYA),
  colleague(236, 'Meera Joshi', HARPREET),
  colleague(237, 'Arjun Reddy', HARPREET),
  colleague(238, 'Fatima Khan', HARPREET),
  colleague(239, 'Gurdeep Singh', HARPREET),
  colleague(240, 'Lakshmi Menon', HARPREET),
];

/** Users and groups count their ids apart, so one of each can have the same. */
export const taskGroups: TaskGroup[] = [
  { id: KAVYA, label: 'New Joiners', members: [RAMESH, NAMESAKE, DIVYA] },
  { id: 205, label: 'Coimbatore Branch', members: [HARPREET, 236, 237] },
  { id: 206, label: 'GST Helpdesk', members: [206, 238, 240] },
  { id: 207, label: 'Weekend Support', members: [] },
];

const names = new Map(taskUsers.map(({ id, label }) => [id, label]));

export const pointerTo = (id: number): Pointer => ({ id, label: names.get(id) ?? '' });
export const pointerOrNull = (id: number | null): Pointer | null => (id === null ? null : pointerTo(id));

export const reportsTo = (id: number, manager: number): boolean =>
  taskUsers.some((user) => user.id === id && user.reportsTo === manager);

export const hasText = (text: string, part: string): boolean =>
  text.toLowerCase().includes(part.trim().toLowerCase());
