/*
 * Maps three kinds of assigned rows, categories, groups and tasks, onto the same TaskItem.
 * Categories and groups share the lines on date and progress, while a task shows its status and
 * takes created_at for the date. Each item is memoized, so it is not drawn again while its row
 * stays the same object.
 */
import { memo } from 'preact/compat';
import type { TaskRecord } from '../models/records';
import type { AssignedCategory, AssignedGroup, AssignedMaster } from '../models/user_assigned';
import { TaskItem } from './task_item';

/** When it was assigned, and how much of it is left to do. */
const progressOf = ({ assigned_date, pending, total }: AssignedMaster) => ({
  description2: assignedOn(assigned_date),
  description3: `Pending: ${pending ?? ''} Total: ${total ?? ''}`,
});

/**
 * A missing date is handed on as it is, so the label never stands alone.
 */
const assignedOn = (date: string | null | undefined) => date && `Assigned date: ${date}`;

export const AssignedCategoryItem = memo(({ row }: { row: AssignedCategory }) => (
  <TaskItem
    {...progressOf(row)}
    title={row.name}
    categoryName={row.name}
    categoryId={row.category?.id || row.id}
    description1={row.category?.learning_type_label}
  />
));

export const AssignedGroupItem = memo(({ row }: { row: AssignedGroup }) => {
  // Either level can be missing. The row's own name and id then stand in for the category's.
  const category = row.group?.category;
  return (
    <TaskItem
      {...progressOf(row)}
      title={row.name}
      categoryName={category?.label ?? row.name}
      categoryId={category?.id || row.id}
      description1={category?.label}
    />
  );
});

export const AssignedTaskItem = memo(({ row }: { row: TaskRecord }) => (
  <TaskItem
    title={row.subject}
    categoryName={row.subject}
    categoryId={row.id}
    description1={row.status?.label}
    description2={assignedOn(row.created_at)}
  />
));
