/*
 * Draws one form with its header, a note if it couldn't be loaded, and a loader. It keeps no
 * state: the fields come from the form prop, eventRoot is passed on to the container, and saving
 * and reloading are left to the callbacks.
 */
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import type { FormEvents, FormState } from '../../lib/state_machine/types';
import { Container } from '../../lib/state_machine/views/container';
import { FormHeader } from '../../lib/views/form_header';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { MasterLists } from '../../master/master_lists';

interface Props {
  title: string | null | undefined;
  form: FormState | undefined;
  eventRoot: FormEvents;
  masterStore: MasterLists;
  /** Has the form loaded again. */
  open: () => void;
  save: () => void;
}

/** Tells the order lines that a partner can't set prices. */
const ROUTING = { page: 'partners' };

/** A page of the partners with one form. */
export function PartnerForm({ title, form, eventRoot, masterStore, open, save }: Props) {
  // A missing form counts as not loading, yet it can't be saved, since validations are missing
  // too. While loading, fields that are already there make the loader show a save; without fields
  // it shows a load.
  const { formElements, validations, local, loading = false, failed } = form ?? {};
  return (
    <>
      <FormHeader title={title} saveDisabled={!validations?.model || loading} onSave={save} />
      <main class="page cards">
        {failed && <RetryNote message={NOT_OPENED} retry={open} />}
        <Container
          formElements={formElements}
          validations={validations}
          localMaster={local}
          masterStore={masterStore}
          eventRoot={eventRoot}
          routingOpts={ROUTING}
        />
      </main>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
    </>
  );
}
