/*
 * Shows the user's own value in one of three forms, chosen by kpi_status. "approved" leads with
 * kpi, "submitted" shows self_kpi with a way to edit it, and any other status, also a missing one,
 * gives the form to fill in. isDeclared covers just the first two, so exactly one form appears.
 * What is typed in the open form goes over the bus to the model, which stores it as a draft and
 * returns it through the props.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { typedText } from '../../lib/plain_text';
import { classes } from '../../lib/views/classes';
import { Pair } from '../../lib/views/pair';
import { type AssessmentDetails, isDeclared } from '../models/assessment_records';
import { CommentsBox } from './comments_box';
import { PercentageBox } from './percentage_box';
import { ValueLine } from './value_line';
import { faultOf, isSendable } from './value_rules';

const { updateKPI, updateEditedComments, submitKPI } = events.agileCPRR;

interface Props {
  data: AssessmentDetails;
  /** What the page calls the assessment. */
  name: string;
  /**
   * Belongs to the open form alone. Once declared, the comments shown are those in data.
   */
  selfComments: string;
  saving: boolean;
  /** Opens the dialog in which a declared value is changed. */
  edit: () => void;
}

/** The user's own value: to be declared, waiting to be approved, or approved. */
export function SelfDeclaration(props: Props) {
  const { data, name, edit } = props;
  const { label, kpi_status, kpi, self_kpi, comments, manager_comments } = data;
  return (
    <section class="card">
      <h2 class="card-head">SELF DECLARATION</h2>
      {kpi_status === 'approved' && (
        <div class="card-body">
          <ValueLine value={kpi} isApproved>
            {label}
          </ValueLine>
          <dl>
            <Pair under label="Manager Remarks: ">
              {typedText(manager_comments)}
            </Pair>
            <Pair under label={`Self declared ${name}:`}>
              {self_kpi}%, {typedText(comments)}
            </Pair>
          </dl>
        </div>
      )}
      {kpi_status === 'submitted' && (
        <div class="card-body">
          <ValueLine value={self_kpi} isApproved={false} editLabel={`Edit your ${name}`} edit={edit}>
            {label}
          </ValueLine>
          <p class="as-written">{typedText(comments)}</p>
        </div>
      )}
      {!isDeclared(data) && <OpenDeclaration {...props} />}
    </section>
  );
}

function OpenDeclaration({ data, name, selfComments, saving }: Props) {
  // self_kpi is the text as it is typed, since updateKPI writes into the loaded data. If 85 is
  // typed and the page is left undeclared, the next load puts the draft of 85 back in here.
  const { emp_id = '', label, self_kpi } = data;
  // The button needs a value and comments that pass together, and no submit of this assessment
  // under way. It then sends the id alone, as the model already holds both texts.
  const isDisabled = saving || !isSendable(self_kpi, selfComments);
  return (
    <div class="card-body fields">
      <PercentageBox
        label={label || name}
        value={self_kpi}
        fault={faultOf(self_kpi, name)}
        onText={(text) => BUS.trigger(updateKPI, 'self', text)}
      />
      <CommentsBox
        rows={4}
        text={selfComments}
        onText={(text) => BUS.trigger(updateEditedComments, text, true)}
      />
      <button
        type="button"
        class={classes('button whole', isDisabled && 'disabled')}
        disabled={isDisabled}
        onClick={() => BUS.trigger(submitKPI, emp_id)}
      >
        SUBMIT
      </button>
    </div>
  );
}
