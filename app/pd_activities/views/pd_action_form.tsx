/*
 * Fits the form of one activity into the shared form page. Opening and saving go out as events on
 * the bus, and where there is no activity a note leads back to the cards.
 */
import { Package } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { PDActionState } from '../models/pd_action';

/**
 * These two are taken out because the page gets them as callbacks of its own. What remains, such
 * as autoSave and the questions, is handed to it as the event root.
 */
const { initTakeAction, takeAction, ...eventRoot } = events.pdActivities;

interface Props {
  state: PDActionState;
  masterStore: MasterLists;
}

/** The page with the form of one activity. */
export const PDActionForm = ({ state: { digest }, masterStore }: Props) => (
  <div data-ga-category="pd_activities" data-ga-action="next_action">
    <FormPage
      title={({ cust_name }) => cust_name}
      form={digest}
      open={(activity) => BUS.trigger(initTakeAction, activity)}
      nothing={
        <NoRecord
          title="PD Activities"
          icon={Package}
          missing="activity"
          listAddress="/pd_activities"
          wayOut="Show the cards"
        />
      }
      save={() => BUS.trigger(takeAction)}
      eventRoot={eventRoot}
      masterStore={masterStore}
    />
  </div>
);
