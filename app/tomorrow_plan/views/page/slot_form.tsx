import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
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
import { Visited } from './visited';

interface Props {
  form: TomorrowPlanState['form'];
  routingOpts: RouteOptions;
  masterStore: MasterLists;
}

const { tomorrowPlan } = events;

/** The page on which one slot is planned, or what a colleague proposes is looked at. */
export function SlotForm(props: Props) {
  const { form, routingOpts } = props;
  const title = titleOf(form, routingOpts.purpose);
  return typeof title === 'string' ? <EntryForm {...props} title={title} /> : <NoSlot />;
}

function EntryForm({ form, routingOpts, masterStore, title }: Props & { title: string }) {
  const { purpose, subAction } = routingOpts;
  const { selectedSlot: slot } = form;
  const request = subAction === 'view' ? slot : null;
  // Once, and before the form is asked for: "ADD" gives the request another purpose while this page still stands.
  useLayoutEffect(() => {
    BUS.trigger(tomorrowPlan.updateType, purpose);
    if (request) BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, request, 'joint_activity');
    // The history leads from the detail to the form, too.
    else if (form.purpose === 'joint_activity') {
      BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, slot, 'add_to_plan');
    }
  }, []);
  return (
    <>
      {request ? (
        <JointActivityHeader title={title} request={request} />
      ) : (
        <FormHeader title={title} form={form.actionable} onSave={() => BUS.trigger(tomorrowPlan.addTask)} />
      )}
      <FormBody form={form} eventRoot={tomorrowPlan} masterStore={masterStore} initCall>
        <Visited names={customersOf(form)} />
      </FormBody>
      {form.loading && <Loader saving={Boolean(form.actionable?.formElements.length)} />}
    </>
  );
}

const customersOf = ({ selectedReminder: reminder, selectedSlot: slot }: Props['form']) =>
  reminder
    ? [reminder.cust_name]
    : recordsIn<PlannedReminder>(slot?.grouped_tasks).map(({ description }) => description);

/** What is planned, by the kind that the address names; nothing when it leads to none. */
function titleOf(form: Props['form'], purpose: string | undefined): string | null | undefined {
  const { taskDetails: task, selectedReminder: reminder, selectedSlot: slot } = form;
  if (!purpose) return task?.name;
  if (purpose === 'planned') return slot?.task_name;
  return reminder && ((purpose === 'supports' ? reminder.complaint_type : reminder.action) ?? '');
}
