import { User } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormPage } from '../../../lib/views/form_page';
import { NoRecord } from '../../../lib/views/no_record';
import type { MasterLists } from '../../../master/master_lists';
import type { AssessmentState } from '../models/assessment';
import { assess } from './assess';

interface Props {
  assessment: AssessmentState;
  masterStore: MasterLists;
}

/** The form in which a candidate's group discussion is assessed. */
export function GDForm({ assessment, masterStore }: Props) {
  const { selectedCandidate: candidate, digest } = assessment;
  if (!candidate) {
    return (
      <NoRecord
        title="Request"
        icon={User}
        missing="candidate"
        listAddress="/hr/placements"
        wayOut="Choose a drive"
      />
    );
  }
  return (
    <FormPage
      key={candidate.id}
      title={candidate.candidate_name || 'Request'}
      form={digest}
      open={() => assess(candidate)}
      save={() => BUS.trigger(events.hr.placements.takeAction)}
      eventRoot={events.hr.placements}
      masterStore={masterStore}
    />
  );
}
