/*
 * Shows the form for an activity, a reminder or a slot, or a colleague's request with its two
 * answers. SlotForm takes the choice from usePlanned, and titleOf matches it against the purpose
 * in the address; when no title results, NoSlot is shown instead. EntryForm then announces the
 * purpose, adjusts the planned task where needed and asks for the form, in that order.
 */
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { Planned } from '../../../context/events/tomorrow_plan';
import { recordsIn } from '../../../lib/values';
import { FormBody } from '../../../lib/views/form_body';
import { FormHeader } from '../../../lib/views/form_header';
import { Loader } from '../../../lib/views/loader';
import type { MasterLists } from '../../../master/master_lists';
import type { RouteOptions } from '../../../routes';
import type { PlannedReminder } from '../../models/plan_records';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { JointActivityHeader } from './joint_activity_header';
import { NoSlot } from './no_slot';
import { usePlanned } from './planned';
import { Visited } from './visited';

interface Props {
  details: TomorrowPlanState;
  routingOpts: RouteOptions;
  masterStore: MasterLists;
}

const { tomorrowPlan } = events;

/** The page on which one slot is planned, or what a colleague proposes is looked at. */
export function SlotForm({ details, routingOpts, masterStore }: Props) {
  const { form } = details;
  const planned = usePlanned(details, form.actionable?.about);
  const title = planned && titleOf(planned, routingOpts.purpose);
  // Tests the type and not whether there is text: an empty title still gets its form, while null
  // and undefined mean that nothing chosen fits the address.
  if (typeof title !== 'string') return <NoSlot />;
  return <EntryForm {...{ form, routingOpts, masterStore, title }} />;
}

interface EntryProps extends Omit<Props, 'details'> {
  form: TomorrowPlanState['form'];
  title: string;
}

function EntryForm({ form, routingOpts, masterStore, title }: EntryProps) {
  const { purpose, subAction } = routingOpts;
  const { taskDetails: task, selectedReminder: reminder, selectedSlot: slot } = form;
  // Only the sub-action "view" makes the slot a request. This one value decides both which header
  // is shown and which purpose the effect sets.
  const request = subAction === 'view' ? slot : null;
  // Once, and before the form is asked for: "ADD" gives the request another purpose while this page still stands.
  useLayoutEffect(() => {
    BUS.trigger(tomorrowPlan.updateType, purpose);
    if (request) BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, request, 'joint_activity');
    // The history leads from the detail to the form, too.
    else if (form.purpose === 'joint_activity') {
      // The slot goes out unchanged. Only the purpose moves on, to the same "add_to_plan" that
      // addRequest sets.
      BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, slot, 'add_to_plan');
    }
    // Carries no arguments here, so the type and the planned task have to be in the state before
    // it.
    BUS.trigger(tomorrowPlan.initTakeAction);
  }, [task, reminder, slot]);
  return (
    <>
      {request ? (
        <JointActivityHeader title={title} request={request} />
      ) : (
        <FormHeader title={title} form={form.actionable} onSave={() => BUS.trigger(tomorrowPlan.addTask)} />
      )}
      <FormBody form={form} eventRoot={tomorrowPlan} masterStore={masterStore}>
        <Visited names={customersOf(form)} />
      </FormBody>
      {form.loading && <Loader saving={Boolean(form.actionable?.formElements.length)} />}
    </>
  );
}

/**
 * A slot takes the names from the descriptions of its reminders. Visited drops blanks and repeats:
 * "A", "B", "A" is shown as "A, B".
 */
const customersOf = ({ selectedReminder: reminder, selectedSlot: slot }: Planned) =>
  reminder
    ? [reminder.cust_name]
    : recordsIn<PlannedReminder>(slot?.grouped_tasks).map(({ description }) => description);

/** What is planned, by the kind that the address names; nothing when it leads to none. */
function titleOf(planned: Planned, purpose: string | undefined): string | null | undefined {
  const { taskDetails: task, selectedReminder: reminder, selectedSlot: slot } = planned;
  // The address decides, not what happens to be chosen: with only a slot in the state and no
  // purpose, this gives undefined and no form opens.
  if (!purpose) return task?.name;
  if (purpose === 'planned') return slot?.task_name;
  // Any purpose besides "planned" is taken to mean a reminder. A reminder whose text is missing
  // gives '' and keeps its form; a missing reminder gives no title at all.
  return reminder && ((purpose === 'supports' ? reminder.complaint_type : reminder.action) ?? '');
}
