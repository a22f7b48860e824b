import type { ComponentChild } from 'preact';
import { events } from '../../context/events';
import { type SidebarSource, withSidebar } from '../../lib/sidebar/with_sidebar';
import { CouponHeader } from '../../lib/views/coupon_header';
import { FormBody } from '../../lib/views/form_body';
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
  const { validations, loading = false } = form.actionable ?? {};
  return [
    ...withSidebar(components, props, { hidden: true }),
    <CouponHeader
      key="quarn-bar"
      title="QUARN Tool Request"
      eventRoot={quarn}
      modelValid={validations?.model === true}
      submitInProgress={loading}
    />,
    <FormBody key="quarn-form" form={form} eventRoot={quarn} masterStore={props.masterStore} />,
  ];
}
