import { ReceiptIndianRupee } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { isRecordLost } from '../../lib/state_machine/record_in_form';
import { Container } from '../../lib/state_machine/views/container';
import { FormHeader } from '../../lib/views/form_header';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { RetryNote } from '../../lib/views/retry_note';
import type { MasterLists } from '../../master/master_lists';
import { router } from '../../routes';
import type { ClaimActionState } from '../models/claim_action';
import { loadClaimForm } from './open_claim';

interface Props {
  state: ClaimActionState;
  masterStore: MasterLists;
}

/** The page on which expenses are claimed, or a claim is edited. */
export const ClaimForm = (props: Props) =>
  !props.state.isOpen && isRecordLost() ? (
    <NoRecord title="Expenses" icon={ReceiptIndianRupee} missing="claim" listAddress="/expenses/index" />
  ) : (
    <OpenForm {...props} />
  );

function OpenForm({ state, masterStore }: Props) {
  const { expenseSummary: claim } = state.expel;
  const { formElements = [], validations, local, loading = false, failed } = state.digest.actionable ?? {};
  const isFilled = formElements.length > 0;
  const open = () => loadClaimForm(claim);
  // Nobody has opened it where its address is all that is known.
  useEffect(() => {
    if (!isFilled && !loading && !failed) open();
  }, []);
  return (
    <>
      <FormHeader
        title={claim ? claim.location : 'Expenses'}
        form={state.digest.actionable}
        onSave={() => BUS.trigger(events.expenses.take_action, claim)}
        goBack={() => router.back(1, '/expenses/index')}
      />
      <main class="page cards" {...useMenuSwipe()}>
        {failed && <RetryNote message={NOT_OPENED} retry={open} />}
        <Container
          // No box keeps what was typed about another claim.
          key={claim?.id ?? 'new'}
          formElements={formElements}
          validations={validations}
          localMaster={local}
          masterStore={masterStore}
          eventRoot={events.expenses}
        />
      </main>
      {loading && <Loader saving={isFilled} />}
    </>
  );
}
