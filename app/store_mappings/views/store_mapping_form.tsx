/*
 * Hands the state of the form to FormPage and turns what the user does there into events: open
 * starts the form for an order, save sends it. The outcome comes back as a new digest in the
 * props.
 */
import { Store } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { StoreMappingActionState } from '../models/store_mapping_action';

/**
 * The two events that are triggered by callbacks below are taken out; the rest goes to FormPage as
 * eventRoot.
 */
const { initTakeAction, takeAction, ...formEvents } = events.storeMappings;

interface Props {
  state: StoreMappingActionState;
  masterStore: MasterLists;
}

/** The page on which an order is mapped to its stores. */
export const StoreMappingForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ cust_name }) => cust_name}
    form={digest}
    open={(item) => BUS.trigger(initTakeAction, item)}
    nothing={
      <NoRecord title="Store Mappings" icon={Store} missing="order" listAddress="/store_mappings/index" />
    }
    save={() => BUS.trigger(takeAction)}
    eventRoot={formEvents}
    masterStore={masterStore}
  />
);
