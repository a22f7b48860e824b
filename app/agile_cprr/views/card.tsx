/*
 * Shows one member of the team: a short note as long as no value is declared, otherwise the value
 * with its remarks. Both the edit control and the APPROVE button pass the member to edit, which
 * opens the dialog of the screen, so nothing is sent from here. The memo skips a render while
 * member, type and edit stay the same, and so relies on the screen to pass a stable edit.
 */
import { RotateCcwClock } from 'lucide-preact';
import { memo } from 'preact/compat';
import type { AssessmentType, TeamAssessment } from '../../context/events/agile_cprr';
import { typedText } from '../../lib/plain_text';
import { isEmpty, isFlagged } from '../../lib/values';
import { BarIcon } from '../../lib/views/bar_icon';
import { nameOf } from '../models/assessment_records';
import { openHistory } from './open_history';
import { ValueLine } from './value_line';

interface Props {
  member: TeamAssessment;
  type: AssessmentType;
  /** Opens the dialog in which the value is approved. */
  edit: (member: TeamAssessment) => void;
}

/** A member of the team, whose value the user approves. */
export const Card = memo(({ member, type, edit }: Props) => {
  const { emp_id, emp_name } = member;
  return (
    <section class="card">
      <div class="panel-head">
        <h3 class="card-head">{emp_name}</h3>
        <BarIcon
          label={`History of ${emp_name}`}
          icon={RotateCcwClock}
          onClick={() => openHistory(emp_id, type, emp_name)}
        />
      </div>
      {isEmpty(member.self_kpi) ? (
        <p class="card-body row-line">
          {isFlagged(member.enabled) ? <b class="blue">YET TO UPDATE!</b> : 'NOT APPLICABLE!'}
        </p>
      ) : (
        <DeclaredValue member={member} type={type} edit={edit} />
      )}
    </section>
  );
});

/**
 * Rendered once self_kpi is filled, so the line with the declared percentage has a number to show.
 */
function DeclaredValue({ member, type, edit }: Props) {
  const { emp_name, self_kpi, kpi, comments, manager_comments } = member;
  // Decides which value leads. With 80 declared and 75 approved, the card leads with 75 and the
  // manager's remarks, and 80 stays in the self declared line. Before the approval 80 stands in
  // both places and the button is offered.
  const isApproved = isFlagged(member.approved);
  const name = nameOf(type);
  return (
    <div class="card-body">
      <ValueLine
        value={isApproved ? kpi : self_kpi}
        isApproved={isApproved}
        editLabel={`Edit the ${name} of ${emp_name}`}
        edit={() => edit(member)}
      >
        {isApproved && <p>Manager Remarks: {typedText(manager_comments)}</p>}
        <p>
          Self declared {name}: {self_kpi}%, {typedText(comments)}
        </p>
      </ValueLine>
      {!isApproved && (
        <button type="button" class="button soft whole approve" onClick={() => edit(member)}>
          APPROVE
        </button>
      )}
    </div>
  );
}
