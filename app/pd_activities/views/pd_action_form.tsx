import { Package } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Activity } from '../../context/events/pd_activities';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { PDActionState } from '../models/pd_action';

const { initTakeAction, takeAction, ...eventRoot } = events.pdActivities;

interface Props {
  state: PDActionState;
  masterStore: MasterLists;
}

/** The page with the form of one activity. */
export function PDActionForm(props: Props) {
  const { details } = props.state;
  if (details) return <OpenedForm {...props} activity={details} />;
  return (
    <NoRecord
      title="PD Activities"
      icon={Package}
      missing="activity"
      listAddress="/pd_activities"
      wayOut="Show the cards"
    />
  );
}

function OpenedForm({ state: { digest }, masterStore, activity }: Props & { activity: Activity }) {
  const { formElements, validations, loading = false, failed } = digest.actionable ?? {};
  const open = () => BUS.trigger(initTakeAction, activity);
  // The history can lead back to a form that has been saved.
  useEffect(() => {
    if (!formElements?.length && !loading && !failed) open();
  }, []);
  return (
    <div data-ga-category="pd_activities" data-ga-action="next_action">
      <FormHeader
        title={activity.cust_name}
        saveDisabled={!validations?.model || loading}
        onSave={() => BUS.trigger(takeAction)}
      />
      <FormBody form={digest} eventRoot={eventRoot} masterStore={masterStore} open={open} />
    </div>
  );
}
