/*
 * Lays out one assessment page from the state that the model keeps: the user's own declaration, a
 * card for each member of the team, and the dialog over them. Loading, comments and submits go out
 * as bus events and come back through details. Only the record picked for the dialog, with its
 * value as it is typed, is held here. The dialog therefore shows when two things agree: a record
 * is selected here and alertVisible is '' in the model.
 */
import { useCallback, useLayoutEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType, EditedAssessment, TeamAssessment } from '../../context/events/agile_cprr';
import { includesId } from '../../lib/forms/choices';
import { typedText } from '../../lib/plain_text';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { isFlagged } from '../../lib/values';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { nameOf } from '../models/assessment_records';
import type { AssessmentsState } from '../models/assessments';
import { Card } from './card';
import { EditDialog } from './edit_dialog';
import { SelfDeclaration } from './self_declaration';

const { getDetails, updateAlert, updateEditedComments } = events.agileCPRR;

interface Props {
  type: AssessmentType;
  details: AssessmentsState;
}

/** The user's own KPI or ARP, and those of the team. */
export function AgileCPRRScreen({ type, details }: Props) {
  const { purpose, loading, selfComments, alertVisible, editedComments } = details;
  // A submit outlives a change of page, so the list may still name the other assessment. An ARP
  // value on its way must not lock the KPI page.
  const saving = includesId(details.saving, type);
  const load = () => BUS.trigger(getDetails, type);
  // Runs once for each mount. The key that the page function sets is the type, so going from KPI
  // to ARP mounts a new screen and loads again.
  useLayoutEffect(load, []);
  const [selected, select] = useState<EditedAssessment>();
  // Keeps one identity across renders, or each memoized card would render again with every letter
  // typed in the dialog.
  const editKPI = useCallback((member: TeamAssessment) => {
    openDialog(member.manager_comments);
    // An approved member starts from the approved value, another from the declared one: with 80
    // declared and 75 approved the dialog opens at 75, before the approval at 80.
    select({ ...member, kpi: isFlagged(member.approved) ? member.kpi : member.self_kpi });
  }, []);

  // That of the other page may still be there.
  const data = purpose === type ? details.data : null;
  const name = nameOf(type);
  const editSelfKPI = () => {
    if (!data) return;
    const { emp_id = '', self_kpi, comments } = data;
    openDialog(comments);
    // The self mark makes the dialog submit a declaration instead of approving one.
    select({ emp_id, emp_name: `Self ${name}`, kpi: self_kpi, self: true });
  };
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        {purpose === type && !data && !loading && (
          <RetryNote message={`Could not load the ${name}. Check the network and try again.`} retry={load} />
        )}
        {data && isFlagged(data.enabled) && (
          <SelfDeclaration
            data={data}
            name={name}
            selfComments={selfComments}
            saving={saving}
            edit={editSelfKPI}
          />
        )}
        {data && data.team.length > 0 && <h2 class="cards-head">TEAM:</h2>}
        {data?.team.map((member) => (
          <Card key={member.emp_id} member={member} type={type} edit={editKPI} />
        ))}
        {data && !isFlagged(data.enabled) && data.team.length === 0 && (
          <EmptyState>NOT APPLICABLE!</EmptyState>
        )}
      </main>
      {(loading || saving) && <Loader saving={saving} />}
      {selected && alertVisible === '' && (
        <EditDialog
          selected={selected}
          onValue={(kpi) => select({ ...selected, kpi })}
          name={name}
          comments={editedComments}
          saving={saving}
        />
      )}
    </>
  );
}

/** The dialog begins with what was said before. */
function openDialog(comments: string | null | undefined): void {
  // This has to come first: updateAlert also empties the edited comments, so the other order would
  // lose the text put in.
  BUS.trigger(updateAlert, '');
  BUS.trigger(updateEditedComments, typedText(comments));
}
