import { Navigation } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { PartnersOrdersState } from '../models/partners_orders';
import { PartnerForm } from './partner_form';

const { partners } = events;

interface Props {
  state: PartnersOrdersState;
  masterStore: MasterLists;
}

/** The page on which an order is entered for a customer. Whoever leads here has opened the form. */
export function PartnersOrdersForm({ state: { data: customer, digest }, masterStore }: Props) {
  if (!customer) {
    return (
      <NoRecord title="Partner Order" icon={Navigation} missing="customer" listAddress="/customers/index" />
    );
  }
  return (
    <PartnerForm
      title={customer.cust_name}
      form={digest.actionable}
      eventRoot={partners}
      masterStore={masterStore}
      open={() => BUS.trigger(partners.initOrdersForm, customer)}
      save={() => BUS.trigger(partners.takeAction, customer.cust_id, customer)}
    />
  );
}
