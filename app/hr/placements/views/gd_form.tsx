/*
 * Binds the general form page to the assessment of a candidate. The digest supplies what is drawn,
 * while opening and saving go out as events that the model answers by changing that digest. When a
 * form is opened again from its record, its standing is passed along as a third argument, which
 * assess leaves out for a fresh one.
 */
import { User } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormPage } from '../../../lib/views/form_page';
import { NoRecord } from '../../../lib/views/no_record';
import type { MasterLists } from '../../../master/master_lists';
import type { AssessmentState } from '../models/assessment';

const { initTakeAction, takeAction } = events.hr.placements;

interface Props {
  assessment: AssessmentState;
  masterStore: MasterLists;
}

/** The form in which a candidate's group discussion is assessed. */
export const GDForm = ({ assessment: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ candidate }) => candidate.candidate_name || 'Request'}
    form={digest}
    open={({ purpose, candidate, standing }) => BUS.trigger(initTakeAction, purpose, candidate, standing)}
    nothing={
      <NoRecord
        title="Request"
        icon={User}
        missing="candidate"
        listAddress="/hr/placements"
        wayOut="Choose a drive"
      />
    }
    save={() => BUS.trigger(takeAction)}
    eventRoot={events.hr.placements}
    masterStore={masterStore}
  />
);
