/*
 * Draws the list cards for the three levels of masters on top of one shared TaskItem. Each card
 * turns its record into a title, lines of text and an avatar, and offers two ways on: the button
 * starts an assignment, a click on the card opens the master. The detail screens use the group and
 * task cards too.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { recordsIn } from '../../lib/values';
import { TaskItem } from '../../tasks/views/task_item';
import { type CategoryRecord, type GroupRecord, nameOf, type TaskTemplateRecord } from '../models/records';
import { assignMaster, openMaster } from './ways';

const { category, group } = events.tasks.master;

const ASSIGN = { showButton: true, buttonText: 'Assign' } as const;

/** A line with those of its values that are there. */
const lineOf = (...values: [label: string, value: unknown][]): string =>
  values
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([label, value]) => `${label}: ${value}`)
    .join(' ');

/** The category that a master belongs to gives its card the avatar. Without one, the master does. */
const avatarOf = (master: GroupRecord | TaskTemplateRecord) => ({
  categoryId: master.category?.id || master.id,
  categoryName: master.category?.label ?? nameOf(master),
});

/**
 * Memo compares props shallowly, so a card is drawn again when it gets another record object. A
 * record changed in place would keep its old card.
 */
export const CategoryListItem = memo(({ master }: { master: CategoryRecord }) => {
  const { id, group_count, task_template_count } = master;
  // Two prerequisites read 'Prerequisite: A, B'. With none, 'NA' stands in, so that line is there
  // in either case.
  const prerequisites = recordsIn<{ name?: string | null }>(master.prerequisites).map(({ name }) => name);
  return (
    <TaskItem
      {...ASSIGN}
      title={master.name}
      description1={lineOf(['Type', master.learning_type_label])}
      description2={lineOf(['Groups', group_count])}
      description3={lineOf(['Prerequisite', prerequisites.join(', ') || 'NA'])}
      categoryId={id}
      categoryName={master.name}
      assignDisabled={group_count === 0 || task_template_count === 0}
      action={() => assignMaster('category', id)}
      onClick={() => {
        BUS.trigger(category.fetch, id);
        openMaster('category', id);
      }}
    />
  );
});

export const GroupListItem = memo(({ master }: { master: GroupRecord }) => {
  const { id, order, task_template_count } = master;
  // Values that are null or undefined drop out of a line: 4 tasks without an order give 'Tasks:
  // 4', while an order of 0 is still written as 'Order: 0'.
  return (
    <TaskItem
      {...ASSIGN}
      {...avatarOf(master)}
      title={master.name}
      description1={lineOf(['Category', master.category?.label])}
      description2={lineOf(['Tasks', task_template_count], ['Order', order])}
      assignDisabled={task_template_count === 0}
      action={() => assignMaster('group', id)}
      onClick={() => {
        BUS.trigger(group.fetch, id);
        openMaster('group', id);
      }}
    />
  );
});

/**
 * A template is itself the thing to assign, so there is no count that could disable the button.
 * Opening it triggers no fetch from here, unlike the other two cards.
 */
export const TaskListItem = memo(({ master }: { master: TaskTemplateRecord }) => (
  <TaskItem
    {...ASSIGN}
    {...avatarOf(master)}
    title={master.subject}
    description1={lineOf(['Group', master.group?.label])}
    description2={lineOf(['Category', master.category?.label])}
    description3={lineOf(['Order', master.order])}
    action={() => assignMaster('task', master.id)}
    onClick={() => openMaster('task', master.id)}
  />
));
