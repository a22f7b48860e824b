import { useLayoutEffect } from 'preact/hooks';
import { BUS, type EventName } from '../../../context/bus';
import type { CustomerSummary } from '../../../context/events/arguments';
import type { MasterLists } from '../../../master/master_lists';
import { type RouteOptions, router } from '../../../routes';
import type { FormEvents, FormState } from '../../state_machine/types';
import { Container } from '../../state_machine/views/container';
import { FormHeader } from '../../views/form_header';
import { Loader } from '../../views/loader';
import { RetryNote } from '../../views/retry_note';
import type { ExistingAppointments } from '../customer_records';

interface Props {
  customer: CustomerSummary | null;
  /** Absent until the form was first opened. */
  form?: FormState;
  /** For whom it was opened, and the event that makes a customer the one at hand. */
  openedFor?: CustomerSummary;
  bypass?: EventName<[customer: CustomerSummary]>;
  /** Has the form loaded. */
  open: () => void;
  eventRoot: FormEvents & { readonly take_action: EventName<[customer: CustomerSummary]> };
  masterStore: MasterLists;
  routingOpts?: Pick<RouteOptions, 'action' | 'subAction'>;
  existingAppointments?: ExistingAppointments | null;
}

const NOT_OPENED = 'Could not open the form. Check the network and try again.';
const NOBODY: CustomerSummary = { cust_id: '' };

/** A form about one customer, under a bar that saves it. */
export function CustomerForm({
  customer,
  form,
  openedFor,
  bypass,
  open,
  eventRoot,
  masterStore,
  routingOpts,
  existingAppointments,
}: Props) {
  const { formElements, validations, local, loading = false, failed } = form ?? {};
  const { id, cust_id, cust_name } = customer ?? NOBODY;
  useLayoutEffect(() => {
    const isEmpty = !formElements?.length && !loading && !failed;
    // The app was restarted on this page, or the history has led back to a form that has been saved.
    if (customer && isEmpty) open();
    // It stands as it was left, whomever the user has looked at since.
    else if (bypass && openedFor && openedFor !== customer) BUS.trigger(bypass, openedFor);
  }, []);
  return (
    <>
      <FormHeader
        title={cust_name}
        form={customer ? form : undefined}
        onSave={() => customer && BUS.trigger(eventRoot.take_action, customer)}
        goBack={() => router.back()}
      />
      <main class="page cards">
        {failed && <RetryNote message={NOT_OPENED} retry={open} />}
        {form && (
          // No box keeps what was typed about another customer.
          <Container
            key={`${id} of ${cust_id}`}
            formElements={formElements}
            validations={validations}
            localMaster={local}
            masterStore={masterStore}
            eventRoot={eventRoot}
            routingOpts={routingOpts}
            custId={cust_id}
            existingAppointments={existingAppointments ?? undefined}
          />
        )}
      </main>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
    </>
  );
}
