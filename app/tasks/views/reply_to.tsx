/*
 * Opens a reply form for the task named in the options and closes it again on leaving. Between the
 * two, the form is read from the digest, and saving sends an event that carries no id, since init
 * has named the task already.
 */
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { RetryControl } from '../../task_kit/views/retry_control';
import { NotSaved } from './not_saved';
import type { TaskScreenProps } from './screen';
import { ServerFormScreen } from './server_form_screen';

const { replyTo } = events.tasks;

const save = () => BUS.trigger(replyTo.save);

/** Replies to a task. */
export function ReplyTo({
  options,
  tasks,
  masterStore,
}: Pick<TaskScreenProps, 'options' | 'tasks' | 'masterStore'>) {
  const form = tasks.digest.replyToActionable;
  const id = Number(options.id);

  // Before anybody sees the last form under this address.
  useLayoutEffect(() => {
    // When the id changes, the cleanup runs first, so the events go out as close and then init
    // with the new id.
    BUS.trigger(replyTo.init, { id });
    return () => BUS.trigger(replyTo.close);
  }, [options.id]);

  return (
    <ServerFormScreen
      title="Reply"
      form={form}
      eventRoot={replyTo}
      masterStore={masterStore}
      save={save}
      notOpened={<RetryControl message={NOT_OPENED} event={replyTo.init} eventArgs={[{ id }]} />}
      notSaved={<NotSaved reason={form?.submitError} event={replyTo.save} />}
    />
  );
}
