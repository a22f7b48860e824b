/*
 * Turns a task into a card. With a category, the card is described by group and category; without
 * one, by the beginning of the task's own text, and subject and position stand in for the
 * category's name and id. The card is memoised, so a parent that renders again with the same task
 * object and position doesn't draw it anew. A tap opens the details, and the action opens the
 * update screen.
 */
import { Pin } from 'lucide-preact';
import { memo } from 'preact/compat';
import { plainText } from '../../lib/plain_text';
import { gotoUrl } from '../../routes';
import type { TaskRecord } from '../models/records';
import { openUpdate } from './open_update';
import { StatusTag } from './status_tag';
import { TaskItem } from './task_item';
import './pipeline.css';

interface Props {
  task: TaskRecord;
  /** In the list, from 1. It picks the colour of a task without a category. */
  position: number;
}

/** A card of the learning pipeline. */
export const PipelineTask = memo(({ task, position }: Props) => {
  const { id, subject, sticky, status, category } = task;
  return (
    <TaskItem
      {...(category ? fromMaster(task) : onItsOwn(task))}
      title={
        <>
          {subject} {sticky && <Pin role="img" aria-label="Sticky" />}
        </>
      }
      categoryName={category ? category.label : subject}
      categoryId={category?.id || position}
      description3={status && <StatusTag status={status} />}
      onClick={gotoUrl(`/tasks/detail/${id}`)}
      showIcon
      action={() => openUpdate(id)}
    />
  );
});

const fromMaster = ({ group, category }: TaskRecord) => ({
  description1: group && `Group: ${group.label}`,
  description2: `Category: ${category?.label}`,
});

/** Characters of a description that stand on a card. */
const BEGINNING = 40;

function onItsOwn({ description }: TaskRecord) {
  const text = plainText(description);
  // With the limit of 40, a text of 41 characters is cut to 40 and gets four dots, while one of
  // exactly 40 stays whole.
  const beginning = text.length > BEGINNING ? `${text.slice(0, BEGINNING)}....` : text;
  return { description2: beginning && <span class="task-beginning">{beginning}</span> };
}
