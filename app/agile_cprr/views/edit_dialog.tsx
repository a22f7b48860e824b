/*
 * Edits a value and its comments, then sends them as the user's own declaration or as an approval.
 * The two parts live apart: the value goes back to the screen through onValue, the comments go
 * over the bus into the model. That is why the submit carries the selected record but no comments,
 * which the model reads from its own state.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { EditedAssessment } from '../../context/events/agile_cprr';
import { classes } from '../../lib/views/classes';
import { Dialog } from '../../lib/views/dialog';
import { Loader } from '../../lib/views/loader';
import { CommentsBox } from './comments_box';
import { PercentageBox } from './percentage_box';
import { faultOf, isSendable } from './value_rules';

const { updateAlert, updateEditedComments, submitKPI } = events.agileCPRR;

interface Props {
  selected: EditedAssessment;
  onValue: (value: string) => void;
  /** What the page calls the assessment. */
  name: string;
  comments: string;
  saving: boolean;
}

/** Changes the user's own declared value, or approves that of a member. It stays until the server has taken it. */
export function EditDialog({ selected, onValue, name, comments, saving }: Props) {
  // A record without the self mark is a member's, and its button approves.
  const { emp_id, emp_name, kpi, self: isOwn = false } = selected;
  const isDisabled = saving || !isSendable(kpi, comments);
  // Does nothing during a submit, whichever way the dialog is closed. If the write fails, the
  // value and comments are still there to be sent again.
  const close = () => {
    if (!saving) BUS.trigger(updateAlert, 'hidden');
  };
  const buttons = (
    <>
      <button
        type="button"
        class={classes('button quiet', saving && 'disabled')}
        disabled={saving}
        onClick={close}
      >
        Cancel
      </button>
      <button
        type="button"
        class={classes('button', isDisabled && 'disabled')}
        disabled={isDisabled}
        onClick={() => BUS.trigger(submitKPI, emp_id, !isOwn, { selected })}
      >
        {isOwn ? 'Submit' : 'Approve'}
      </button>
    </>
  );
  return (
    <Dialog title={String(emp_name).toUpperCase()} onClose={close} foot={buttons}>
      <PercentageBox label={name} value={kpi} fault={faultOf(kpi, name)} onText={onValue} />
      <CommentsBox rows={3} text={comments} onText={(text) => BUS.trigger(updateEditedComments, text)} />
      {saving && <Loader saving />}
    </Dialog>
  );
}
