/*
 * Draws one task as a row: a strip for its importance, and a button with its texts, rights and
 * date. The row is memoised on `task`, so it is drawn again only when it gets another object; a
 * record changed in place would keep its old look. The rights are icons, each with a text beside
 * it.
 */
import { Pencil, UserRoundArrowLeft } from 'lucide-preact';
import { memo } from 'preact/compat';
import { formattedDate } from '../../lib/dates';
import { plainText } from '../../lib/plain_text';
import { gotoUrl } from '../../routes';
import { type IdLabel, importance, labelsOf, type TaskRecord } from '../models/records';
import { StatusTag } from './status_tag';
import './task_item_view.css';

/** A task in a list. A tap anywhere on it opens the task. */
export const TaskItemView = memo(({ task }: { task: TaskRecord }) => (
  <li class="row task-row">
    {task.importance && <Importance importance={task.importance} />}
    <button type="button" class="row-text" onClick={gotoUrl(`/tasks/detail/${task.id}`)}>
      <span class="row-split">
        <span class="row-title">{task.subject}</span>
        {task.status && <StatusTag status={task.status} />}
      </span>
      <span class="row-line">{plainText(task.description)}</span>
      <span class="row-line">
        {labelsOf(task.assigned_to_ids) && `Assigned To : ${labelsOf(task.assigned_to_ids)}`}
      </span>
      <span class="row-split">
        <span class="kinds">
          {task.can_edit && (
            <>
              <Pencil />
              <span class="spoken">You can edit this</span>
            </>
          )}
          {task.can_reassign && (
            <>
              <UserRoundArrowLeft />
              <span class="spoken">You can reassign this</span>
            </>
          )}
        </span>
        <time class="row-date">{formattedDate(task.created_at, 'DD/MM HH:mm')}</time>
      </span>
    </button>
  </li>
));

/**
 * Keyed by id, so the wording of a label has no effect on the tone. `importance.high`, for
 * example, gives the class `strip p2`.
 */
const TONES: Readonly<Record<number, string>> = {
  [importance.critical]: 'p1',
  [importance.high]: 'p2',
  [importance.low]: 'p5',
};

/**
 * An importance without a tone gets no strip at all, and its label isn't shown either.
 */
const Importance = ({ importance: { id, label } }: { importance: IdLabel }) =>
  TONES[id] ? <span class={`strip ${TONES[id]}`}>{label}</span> : null;
