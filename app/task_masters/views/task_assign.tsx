/*
 * Shows the form that gives masters to users or groups, together with the question about lower
 * levels and a passing message. The choices live in the form state passed in, and changes to them
 * go out as bus events; the component itself keeps only which gaps it has pointed out. Pressing
 * Assign either sends the form or marks what missingIn reports and leads the user there.
 */
import { X } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarIcon } from '../../lib/views/bar_icon';
import { leadToMissing } from '../../lib/views/lead_to_missing';
import { router } from '../../routes';
import { Loader } from '../../task_kit/views/loader';
import { TitleBar } from '../../task_kit/views/title_bar';
import { SnackBar } from '../../tasks/views/snack_bar';
import { type AssignState, mastersIn } from '../models/assign';
import { type Choice, missingIn } from '../models/assign_rules';
import { HelperPickers } from './helper_pickers';
import { MasterChoice } from './master_choice';
import { Picker } from './picker';
import { RadioChoice } from './radio_choice';

const { assign } = events.tasks;

/**
 * The keys are what the assignType event carries, the values are the labels on the screen.
 */
const ASSIGN_TYPES = { individual: 'Individual', group: 'Group' } as const;

/** Gives masters to people, who then have tasks made from them. */
export function TaskAssign({ form }: { form: AssignState }) {
  // Holds what was missing when Assign was last pressed. It starts empty, so a form that was just
  // opened shows no complaints.
  const [marked, mark] = useState<readonly Choice[]>([]);
  const missing = missingIn(form);
  // A gap shows only if it is both marked and still open. Say Assign found assignedEmployees and
  // masters missing: once a user is chosen, missing shrinks to masters and the mark on the user
  // picker goes at once. Taking the user out again brings it back, as marked has not changed.
  const shown = marked.filter((choice) => missing.includes(choice));
  // Does nothing on mount and runs its cleanup on leaving. The message is kept in the form state
  // and not in this component, so unmounting alone would not hide it.
  useEffect(
    () => () => {
      BUS.trigger(assign.resetOnlyToggle);
      BUS.trigger(assign.snackBar, false, '');
    },
    [],
  );
  const submit = () => {
    // Marks are set before the check, so a complete form passes an empty list and clears the old
    // ones.
    mark(missing);
    if (missing.length === 0) return BUS.trigger(assign.assignTask);
    BUS.trigger(assign.snackBar, true, 'Please Fill Mandatory Fields');
    // Each name has to equal the data-entry of its field, as assignedEmployees does on the user
    // picker.
    leadToMissing(() => missing.map((choice) => [choice]));
  };
  return (
    <>
      <TitleBar
        title="Task"
        showBackButton
        onBack={() => router.back(1, '/tasks/master')}
        customButton="Assign"
        customButtonAction={submit}
      />
      <Loader loaderHidden={!form.loading.includes(mastersIn(form))} />
      <main class="page cards">
        {form.displayModal && <LowerLevels question={form.errorMessage} />}
        <section class="card">
          <div class="card-body card-lead fields">
            <RadioChoice
              label="Assign type"
              options={ASSIGN_TYPES}
              chosen={form.assignType}
              onChoose={(type) => BUS.trigger(assign.assignType, type)}
            />
            <Picker
              name="assignedEmployees"
              label="User"
              multiple
              found={form.assignees}
              chosen={form.assignedEmployees}
              // A user and a group can have the same id.
              entryOf={({ id, label, type }) => ({ id: `${type} ${id}`, label })}
              loading={form.assigneesLoading}
              missing={shown.includes('assignedEmployees')}
              onSearch={(text) => BUS.trigger(assign.fetchAssignees, text)}
              onChoose={(chosen) => BUS.trigger(assign.updateEmployees, chosen)}
            />
          </div>
        </section>
        <MasterChoice form={form} missing={shown.includes('masters')} />
        <HelperPickers form={form} missing={shown} />
      </main>
      {form.snackBar && (
        <SnackBar key={form.snackBarMessage} message={form.snackBarMessage} close={assign.snackBar} />
      )}
    </>
  );
}

/** On a small phone, or with many people chosen, the top of the form may be out of sight. */
const bringIntoSight = (block: HTMLElement | null) => block?.scrollIntoView?.({ block: 'nearest' });

/** The server asks what becomes of the parts that somebody has already. */
const LowerLevels = ({ question }: { question: string }) => (
  <section ref={bringIntoSight} class="note pending" role="alert">
    <div class="contact-text">
      <p>{question}</p>
      <div class="side-by-side card-lead">
        <button
          type="button"
          class="button small"
          id="reassign-include"
          onClick={({ currentTarget }) => BUS.trigger(assign.toggleExcludeLowerLevel, currentTarget.id)}
        >
          Reassign
        </button>
        <button
          type="button"
          class="button quiet small"
          onClick={({ currentTarget }) => BUS.trigger(assign.toggleExcludeLowerLevel, currentTarget.id)}
        >
          Exclude
        </button>
      </div>
    </div>
    <BarIcon label="X" icon={X} onClick={() => BUS.trigger(assign.toggleReassign)} />
  </section>
);
