/*
 * Sets a header with a save button over the form body, which gets the tomorrowPlan events as its
 * root. Saving triggers addTask without arguments, so the entries must already be in the state by
 * then.
 */
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormBody } from '../../../lib/views/form_body';
import { FormHeader } from '../../../lib/views/form_header';
import type { MasterLists } from '../../../master/master_lists';
import type { RouteOptions } from '../../../routes';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';

interface Props {
  form: TomorrowPlanState['form'];
  routingOpts: RouteOptions;
  masterStore: MasterLists;
}

/** The page on which one slot is planned, or what a colleague proposes is looked at. */
export function PlanEntryForm({ form, masterStore }: Props) {
  // Without an actionable both values are undefined, and saving stays disabled just as it does for
  // an invalid model or during loading.
  const { validations, loading } = form.actionable ?? {};
  return (
    <>
      <FormHeader
        title={form.taskDetails?.name}
        onSave={() => BUS.trigger(events.tomorrowPlan.addTask)}
        saveDisabled={!validations?.model || loading}
      />
      <FormBody form={form} eventRoot={events.tomorrowPlan} masterStore={masterStore} initCall />
    </>
  );
}
