import { Navigation } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { Container } from '../../lib/state_machine/views/container';
import { FormHeader } from '../../lib/views/form_header';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { RetryNote } from '../../lib/views/retry_note';
import type { MasterLists } from '../../master/master_lists';
import type { PartnersOrdersState } from '../models/partners_orders';

const { partners } = events;

/** Tells the order lines that a partner can't set prices. */
const ROUTING = { page: 'partners' };

interface Props {
  state: PartnersOrdersState;
  masterStore: MasterLists;
}

/** The page on which an order is entered for a customer. Whoever leads here has opened the form. */
export function PartnersOrdersForm(props: Props) {
  const { data } = props.state;
  if (data) return <OpenedForm {...props} customer={data} />;
  return (
    <NoRecord title="Partner Order" icon={Navigation} missing="customer" listAddress="/customers/index" />
  );
}

function OpenedForm({ state, masterStore, customer }: Props & { customer: CustomerSummary }) {
  const { formElements, validations, local, loading = false, failed } = state.digest.actionable ?? {};
  return (
    <>
      <FormHeader
        title={customer.cust_name}
        saveDisabled={!validations?.model || loading}
        onSave={() => BUS.trigger(partners.takeAction, customer.cust_id, customer)}
      />
      <main class="page cards">
        {failed && (
          <RetryNote message={NOT_OPENED} retry={() => BUS.trigger(partners.initOrdersForm, customer)} />
        )}
        <Container
          formElements={formElements}
          validations={validations}
          localMaster={local}
          masterStore={masterStore}
          eventRoot={partners}
          routingOpts={ROUTING}
        />
      </main>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
    </>
  );
}
