/*
 * Draws a dialog that holds no state of its own: what it shows comes from `given`, and each input
 * goes out as an event on the bus. `ratingRequired` opens it, the confirming button triggers
 * `rate` and closing triggers `closeRating`. A message of `snackBar` appears inside the dialog,
 * and the loader while `loading` is set.
 */
import { CircleAlert } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Loader } from '../../lib/views/loader';
import { Modal } from '../../lib/views/modal';
import { StarChoice } from '../../lib/views/star_choice';
import type { RecordId } from '../models/records';
import { closeRating, type TaskUpdateState } from '../models/task_update';

interface Props {
  /**
   * Goes along with `rate` and `closeRating` only. Stars and remarks are sent without it, as they
   * are typed.
   */
  taskId: RecordId;
  /** What the user has put in, and how the last attempt to send it has ended. */
  given: TaskUpdateState;
}

/** Asks for a rating of a task, over its screen. */
export const TaskRating = ({ taskId, given }: Props) => (
  <Modal
    active={given.ratingRequired}
    title="Rate"
    okLabel="Done"
    onDone={() => BUS.trigger(events.tasks.taskUpdate.rate, taskId)}
    onClose={() => BUS.trigger(closeRating, taskId)}
  >
    <StarChoice
      given={given.star}
      onChange={(star) => BUS.trigger(events.tasks.taskUpdate.updateStar, star)}
    />
    <label class="box">
      <span class="field-label">Remarks</span>
      <textarea
        class="input"
        rows={3}
        value={given.review}
        onInput={({ currentTarget }) =>
          BUS.trigger(events.tasks.taskUpdate.updateReview, currentTarget.value)
        }
      />
    </label>
    {given.snackBar && (
      <p class="note rejected" role="alert">
        <CircleAlert />
        {given.snackBarMessage}
      </p>
    )}
    {given.loading && <Loader saving />}
  </Modal>
);
