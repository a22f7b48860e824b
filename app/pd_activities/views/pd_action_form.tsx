import { Package } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { PDActionState } from '../models/pd_action';

const { initTakeAction, takeAction, ...eventRoot } = events.pdActivities;

interface Props {
  state: PDActionState;
  masterStore: MasterLists;
}

/** The page with the form of one activity. */
export function PDActionForm({ state: { details, digest }, masterStore }: Props) {
  if (!details) {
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
  return (
    <div data-ga-category="pd_activities" data-ga-action="next_action">
      <FormPage
        title={details.cust_name}
        form={digest}
        open={() => BUS.trigger(initTakeAction, details)}
        save={() => BUS.trigger(takeAction)}
        eventRoot={eventRoot}
        masterStore={masterStore}
      />
    </div>
  );
}
