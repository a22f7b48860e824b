import type { ComponentChild } from 'preact';
import { BUS, type EventName } from '../../../context/bus';
import type { CustomerSummary } from '../../../context/events/arguments';
import type { MasterLists } from '../../../master/master_lists';
import type { RouteOptions } from '../../../routes';
import type { FormEvents, FormState } from '../../state_machine/types';
import { FormPage } from '../../views/form_page';
import type { ExistingAppointments } from '../customer_records';
import { AppointmentsPanel } from './appointments_panel';

interface Props<Customer> {
  /** Absent until the form was first opened. */
  form?: FormState<Customer>;
  /** Has it open for a customer. */
  open: (customer: Customer) => void;
  /** What is shown where there is nobody to open it for. */
  nothing: ComponentChild;
  eventRoot: FormEvents & { readonly take_action: EventName<[customer: CustomerSummary]> };
  masterStore: MasterLists;
  routingOpts?: Pick<RouteOptions, 'action' | 'subAction'>;
  existingAppointments?: ExistingAppointments | null;
}

/** The page with a form about one customer. */
export const CustomerForm = <Customer extends CustomerSummary>({
  form,
  eventRoot,
  existingAppointments,
  ...page
}: Props<Customer>) => (
  <FormPage
    title={({ cust_name }) => cust_name}
    form={{ actionable: form }}
    save={(customer) => BUS.trigger(eventRoot.take_action, customer)}
    eventRoot={eventRoot}
    hasNoMenu
    {...page}
  >
    {({ cust_id }) =>
      existingAppointments && <AppointmentsPanel appointments={existingAppointments} custId={cust_id} />
    }
  </FormPage>
);
