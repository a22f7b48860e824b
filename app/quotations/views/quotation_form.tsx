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
export function QuotationForm({ state: { expel, digest }, isConversion, masterStore }: Props) {
  const { data, actionType } = expel;
  if (!data) {
    return (
      <NoRecord title="Quotations" icon={FileText} missing="quotation" listAddress="/quotations/index" />
    );
  }
  const eventRoot = isConversion ? events.quotations.convertToOrder : events.quotations;
  const save = () => BUS.trigger(eventRoot.takeAction, data.cust_id, data);
  return (
    <FormPage
      title={data.cust_name}
      form={digest}
      open={() => BUS.trigger(eventRoot.resume)}
      save={actionType === 'cancelled' ? undefined : save}
      saveIcon={isConversion ? SendHorizontal : Save}
      eventRoot={eventRoot}
      masterStore={masterStore}
    />
  );
}
