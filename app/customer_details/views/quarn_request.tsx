import type { ComponentChild } from 'preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { type SidebarSource, withSidebar } from '../../lib/sidebar/with_sidebar';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import type { MasterLists } from '../../master/master_lists';
import type { CustomersState } from '../models/customers_state';

const { initTakeAction: _, ...quarn } = events.customers.quarn;

interface Props extends SidebarSource {
  customers: CustomersState;
  masterStore: MasterLists;
}

/** The screen on which the QUARN tool is requested. Whoever leads here has opened the form for a customer. */
export function QuarnRequest(components: readonly ComponentChild[], props: Props): ComponentChild[] {
  const form = props.customers.digest.quarnReqActionable ?? {};
  return [
    ...withSidebar(components, props, { hidden: true }),
    <FormHeader
      key="quarn-bar"
      title="QUARN Tool Request"
      form={form.actionable}
      onSave={() => BUS.trigger(quarn.takeAction)}
    />,
    <FormBody key="quarn-form" form={form} eventRoot={quarn} masterStore={props.masterStore} />,
  ];
}
