/*
 * Fits the shared form page to quotations, both for writing one and for turning one into an order.
 * The conversion changes the events that are triggered and the icon for saving. If no form is
 * open, a note leads back to the list.
 */
import { FileText, Save, SendHorizontal } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { QuotationActionState } from '../models/quotation_action';

interface Props {
  state: QuotationActionState;
  /** The quotation is turned into an order. */
  isConversion: boolean;
  masterStore: MasterLists;
}

/** The page with the form of one quotation. */
export function QuotationForm({ state: { digest }, isConversion, masterStore }: Props) {
  // Resuming and saving go to the same root, so the two kinds of form do not answer each other's
  // events.
  const eventRoot = isConversion ? events.quotations.convertToOrder : events.quotations;
  // A cancelled quotation gets no save handler, as it is there to be read.
  const isCancelled = digest.actionable?.subject?.actionType === 'cancelled';
  return (
    <FormPage
      title={({ data }) => data.cust_name}
      form={digest}
      open={({ data, actionType }) => BUS.trigger(eventRoot.resume, data, actionType)}
      nothing={
        <NoRecord title="Quotations" icon={FileText} missing="quotation" listAddress="/quotations/index" />
      }
      save={isCancelled ? undefined : ({ data }) => BUS.trigger(eventRoot.takeAction, data.cust_id, data)}
      saveIcon={isConversion ? SendHorizontal : Save}
      eventRoot={eventRoot}
      masterStore={masterStore}
    />
  );
}
