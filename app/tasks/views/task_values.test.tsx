/*
 * Renders the values of a task into an element outside the page and checks the text of its rows,
 * for no task, a bare one and an overdue one.
 */
import { render } from 'preact';
import { expect, test } from 'vitest';
import type { TaskRecord } from '../models/records';
import { TaskValues } from './task_values';

/**
 * Gives the note and the direct children of the list in page order. Name and value run together
 * without a space, as in "Duration (Mins)90".
 */
function textsOf(task: TaskRecord | null): string[] {
  const page = document.createElement('div');
  render(<TaskValues task={task} />, page);
  return [...page.querySelectorAll('dl > *, .note')].map((row) => row.textContent ?? '');
}

test('a task without most values shows the few rows that each one has, and nothing else', () => {
  const first = ['Name', 'Status', 'Importance', 'Sticky', 'Description', 'Resources'];
  expect(textsOf(null)).toEqual(first);

  const page = document.createElement('div');
  // A duration of 0 and an empty date get no row, whereas an empty list of people still gets its
  // "Assigned To".
  const bare = {
    id: 7,
    subject: 'Audit',
    duration: 0,
    expired_since: 0,
    scheduled_date: '',
    assigned_to_ids: [],
  };
  render(<TaskValues task={bare} />, page);
  expect(page.textContent).toBe('NameAuditStatusImportanceStickyNODescriptionResourcesNAAssigned To');
});

test('an overdue task says so first, and lists who has to do with it', () => {
  const anjali = { id: 231, label: 'Anjali Nair' };
  const task = {
    id: 7,
    expired_since: 12,
    duration: 90,
    mentor_id: anjali,
    assigned_to_ids: [anjali, anjali],
  };
  const texts = textsOf(task);
  expect(texts[0]).toBe('Expired since 12 days');
  // The same person twice is listed twice: labels are joined as they come.
  expect(texts.slice(-3)).toEqual([
    'Duration (Mins)90',
    'Get help fromAnjali Nair',
    'Assigned ToAnjali Nair, Anjali Nair',
  ]);
});
