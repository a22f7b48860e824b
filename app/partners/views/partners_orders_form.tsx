/*
 * Fits the order form to the shared form page, with the customer as its subject. Opening again and
 * saving both send the whole customer, since the model needs the wayBack as well as the cust_id.
 */
import { Navigation } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { PartnersOrdersState } from '../models/partners_orders';

/**
 * Also handed over as eventRoot, so this group has to hold the form's own events, such as autoSave
 * and putOrder.
 */
const { partners } = events;

/** Tells the order lines that a partner can't set prices. */
const ROUTING = { page: 'partners' };

interface Props {
  state: PartnersOrdersState;
  masterStore: MasterLists;
}

/** The page on which an order is entered for a customer. */
export const PartnersOrdersForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ cust_name }) => cust_name}
    form={digest}
    open={(customer) => BUS.trigger(partners.initOrdersForm, customer)}
    nothing={
      <NoRecord title="Partner Order" icon={Navigation} missing="customer" listAddress="/customers/index" />
    }
    save={(customer) => BUS.trigger(partners.takeAction, customer.cust_id, customer)}
    eventRoot={partners}
    masterStore={masterStore}
    routingOpts={ROUTING}
  />
);
