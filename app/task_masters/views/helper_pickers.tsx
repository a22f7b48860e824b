/*
 * Draws two pickers over the assignment form, which report through bus events and leave the form
 * itself untouched. Both search with the same event, and its second argument, 'MENTOR' or
 * 'ASSESSE', tells which one asked. The marks in their labels depend on the chosen type and
 * masters, so they change along with those.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { UserOption } from '../../context/events/tasks';
import type { AssignState } from '../models/assign';
import { assessorMark, type Choice, mentorMark } from '../models/assign_rules';
import { Picker } from './picker';

const { assign } = events.tasks;

const entryOf = ({ id, label }: UserOption) => ({ id, label });
/**
 * The picker deals in lists, though one person at most is kept. Null becomes an empty list here,
 * and an emptied choice becomes null again through the default in onChoose.
 */
const listOf = (user: UserOption | null) => (user ? [user] : []);

interface Props {
  form: AssignState;
  /** What the form was told to go out without. */
  missing: readonly Choice[];
}

/** Who helps with the tasks, and who looks at what was done. */
export const HelperPickers = ({ form, missing }: Props) => (
  <section class="card">
    <div class="card-body card-lead fields">
      <Picker
        name="mentor"
        label={`Get help from${mentorMark(form)}`}
        found={form.mentors}
        chosen={listOf(form.mentor)}
        entryOf={entryOf}
        loading={form.mentorLoading}
        missing={missing.includes('mentor')}
        onSearch={(text) => BUS.trigger(assign.fetchEmployees, text, 'MENTOR')}
        onChoose={([mentor = null]) => BUS.trigger(assign.updateMentor, mentor)}
      />
      <Picker
        name="assessedBy"
        label={`Assessed By ${assessorMark(form)}`}
        found={form.assessees}
        chosen={listOf(form.assessedBy)}
        entryOf={entryOf}
        loading={form.assesseesLoading}
        missing={missing.includes('assessedBy')}
        onSearch={(text) => BUS.trigger(assign.fetchEmployees, text, 'ASSESSE')}
        onChoose={([assessor = null]) => BUS.trigger(assign.updateAssessedBy, assessor)}
      />
    </div>
  </section>
);
