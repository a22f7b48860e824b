/*
 * One screen serves both creating and editing: the action in the options picks the title, the
 * events that open and send the form, and the retry offered after a failure. The form itself lives
 * in the model. The view reads it from the digest and answers with events on the bus.
 */
import { useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { leadToMissing } from '../../lib/views/lead_to_missing';
import { useFormOfPage } from '../../lib/views/use_record_of_page';
import { RetryControl } from '../../task_kit/views/retry_control';
import { NotSaved } from './not_saved';
import type { TaskScreenProps } from './screen';
import { ServerFormScreen } from './server_form_screen';

const { initNew, edit, takeAction, submitChanges } = events.tasks;

/** Creates a task, or changes one. */
export function NewTaskView({ options, tasks, masterStore }: TaskScreenProps) {
  const form = tasks.digest.actionable;
  const latest = useRef(form);
  // Rewritten on each render, so the callback handed to leadToMissing can read the form as it
  // stands after the submit event, not the one that the save handler closed over.
  latest.current = form;
  // Only the edit branches use it. Without an id in the options it is NaN, which then goes nowhere
  // while a task is created.
  const id = Number(options.id);
  const isNew = options.action === 'create';

  useFormOfPage(form, () => (isNew ? BUS.trigger(initNew) : BUS.trigger(edit, id)));

  return (
    <ServerFormScreen
      title={isNew ? 'Create Task' : 'Edit Task'}
      form={form}
      eventRoot={events.tasks}
      masterStore={masterStore}
      save={() => {
        if (isNew) BUS.trigger(takeAction);
        else BUS.trigger(submitChanges, id);
        leadToMissing(() => latest.current?.validations.missing);
      }}
      notOpened={
        isNew ? (
          <RetryControl message="Unable to get a new task" event={initNew} />
        ) : (
          <RetryControl message="Unable to edit task." event={edit} eventArgs={[id]} />
        )
      }
      notSaved={
        isNew ? (
          <NotSaved reason={form?.submitError} event={takeAction} />
        ) : (
          <NotSaved reason={form?.submitError} event={submitChanges} eventArgs={[id]} />
        )
      }
    />
  );
}
