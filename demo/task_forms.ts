/*
 * Each form here is plain data: a list of field definitions and, under local, the options that
 * their lookups name. newTaskForm is the base from which editForm takes its definitions, while the
 * reply and search forms have fields of their own. The field ids of the first three are the keys
 * that task_changes reads, so renaming one here means renaming it there.
 */
import { shown } from './action_form_parts';
import type { Task } from './task_data';
import { type Pointer, taskUsers } from './task_people';
import { canGoTo, importances, statuses } from './task_records';

/** The forms by which tasks are made, changed, answered and found. */

const optionsFrom = (list: Pointer[]) => list.map(({ id, label }) => ({ id: String(id), name: label }));

/**
 * choice accepts only these keys as a lookup, so a misspelt one fails to compile.
 */
const local = {
  importances: optionsFrom(importances),
  statuses: optionsFrom(statuses),
  users: optionsFrom(taskUsers),
};

const choice = (id: string, label: string, lookup: keyof typeof local) => ({
  id,
  type: 'local',
  label,
  lookup,
});
const several = { options: 'multi' };
const optional = { validators: ['none'] };
const required = { validators: ['required'] };

const fields = [
  { id: 'subject', type: 'banner', label: 'Subject', ...required },
  { id: 'description', type: 'text_block', label: 'Description', ...optional },
  { ...choice('importance', 'Importance', 'importances'), ...required },
  { id: 'sticky', type: 'toggle-boolean', label: 'Sticky', value: false, ...optional },
  { ...choice('assigned_to_ids', 'Assign to', 'users'), ...several, ...required },
  { ...choice('mentor_id', 'Get help from', 'users'), ...optional },
  { ...choice('assessed_by', 'Assessed by', 'users'), ...optional },
  { id: 'expected_closure_date', type: 'date', label: 'Close by', validators: [{ min: 'today' }] },
  {
    id: 'duration',
    type: 'number',
    label: 'Duration in minutes',
    validators: ['none', { min_value: 1 }, { max_value: 6000 }],
  },
];

export const newTaskForm = () => ({ definitions: shown(fields), local, editable: true });

/**
 * The ids of options are texts, so a chosen value has to be one as well. null stays null, since
 * the text "null" would name no option.
 */
const textOf = (id: number | null): string | null => (id === null ? null : String(id));

/** The same form with the task's values. What is overdue already may stay so. */
export function editForm(task: Task) {
  const values: Readonly<Record<string, unknown>> = {
    subject: task.subject,
    description: task.description,
    importance: textOf(task.importance),
    sticky: task.sticky,
    assigned_to_ids: task.assignees.join(),
    mentor_id: textOf(task.mentor),
    assessed_by: textOf(task.assessor),
    expected_closure_date: task.due,
    duration: textOf(task.duration),
  };
  // Each field is copied, because fields serves every form and must not keep the values of one
  // task. For the closing date, optional comes last and its validators replace the minimum of
  // today.
  const definitions = newTaskForm().definitions.map((field) => ({
    ...field,
    value: values[field.id],
    ...(field.id === 'expected_closure_date' && optional),
  }));
  return { definitions, local, editable: true };
}

/**
 * The present status is offered beside those that the task can go to, because it is the one
 * preselected. Sent back unchanged, it makes the reply a comment alone in updateStatus.
 */
export const replyForm = (task: Task) => ({
  definitions: shown([
    { id: 'notes', type: 'text_block', label: 'Reply' },
    { ...choice('status_id', 'Status', 'statuses'), value: String(task.status), ...optional },
  ]),
  local: {
    statuses: local.statuses.filter(({ id }) => Number(id) === task.status || canGoTo(task, Number(id))),
  },
  editable: true,
});

/**
 * optional is spread after shown has run, so it replaces any validators a field came with, and a
 * search may leave each of them empty.
 */
export const searchForm = () => ({
  definitions: shown([
    { id: 'subject', type: 'text', rows: 1, label: 'Subject' },
    { ...choice('status_id', 'Status', 'statuses'), ...several },
    choice('importance', 'Importance', 'importances'),
    { id: 'sticky', type: 'toggle-boolean', label: 'Only sticky tasks' },
    { ...choice('assigned_to_id', 'Assigned to', 'users'), ...several },
    choice('owner_id', 'Assigned by', 'users'),
    { id: 'expected_closure_date', type: 'range-dates', label: 'Close by', exclude_time_stamp: true },
  ]).map((field) => ({ ...field, ...optional })),
  local,
  editable: true,
});
