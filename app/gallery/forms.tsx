/*
 * Runs a working form inside the gallery: a small feature with one form state machine, wired to
 * the shared bus when the module loads. Events under the gallery names reach that machine or the
 * draft storage, and the component redraws when a model reports a change. A successful save drops
 * the drafts and opens the form anew. Feature and master store exist once per page, outside the
 * component, so their state survives unmounting.
 */
import { useLayoutEffect, useReducer } from 'preact/hooks';
import { BUS, type EventName } from '../context/bus';
import { event } from '../context/event';
import { events } from '../context/events';
import { FeatureModel } from '../context/feature_model';
import { installRequestHook } from '../context/request_hook';
import { FormListeners } from '../lib/state_machine/form_listeners';
import { FormStateMachine } from '../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../lib/state_machine/state_fusion';
import type { FormState } from '../lib/state_machine/types';
import { deviceStorage, type KeyValueStorage } from '../lib/storage';
import { FormBody } from '../lib/views/form_body';
import { FormHeader } from '../lib/views/form_header';
import { MasterStore } from '../master/master';
import { showAlert } from '../platform/dialogs';
import { Screen } from './screen';

const namespace = {
  initTakeAction: event('gallery::initTakeAction'),
  autoSave: event<[fieldId: string, value: unknown]>('gallery::autoSave'),
  localSave: event<[fieldId: string, value: unknown]>('gallery::localSave'),
  asyncParams: event<[fieldId: string, query: Record<string, unknown>]>('gallery::asyncParams'),
  updateOutstandingOrderNo: event<[orderNumber: string | null, amount: string | null]>(
    'gallery::updateOutstandingOrderNo',
  ),
} satisfies Record<string, EventName<never>>;

const PATH = '/vantro/every_field_form.php';

/** Keeps what is half filled in apart from what the app keeps on the same address. */
const drafts: KeyValueStorage = {
  // The prefix is added in all three methods alike, so a field "remarks" is read, written and
  // removed as "gallery.remarks".
  getItem: (fieldId) => deviceStorage.getItem(`gallery.${fieldId}`),
  setItem: (fieldId, value) => deviceStorage.setItem(`gallery.${fieldId}`, value),
  removeItem: (fieldId) => deviceStorage.removeItem(`gallery.${fieldId}`),
};

/** A feature that owns nothing but one form. */
class Visit extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly form = new FormStateMachine({
    path: PATH,
    submitPath: PATH,
    context: this,
    storage: drafts,
  });

  get actionable(): FormState | undefined {
    return this.state.digest.actionable as FormState | undefined;
  }
}

const visit = new Visit(BUS);
const masters = new MasterStore(deviceStorage, BUS);

/**
 * Runs when initTakeAction is triggered and again after each successful save.
 */
const open = () => visit.form.init({ id: 'visit', custId: 'C-204417' });

function save(): void {
  // Taken before the form is sent, so that success clears the drafts of the fields that were
  // submitted, even if the form's fields have changed by then.
  const draftIds = visit.form.fields.map(({ object }) => object.id);
  const success = () => {
    // The drafts go before the form opens again, so that the new one can't pick up the old values.
    for (const fieldId of draftIds) drafts.removeItem(fieldId);
    open();
  };
  visit.form.takeAction({ success });
}

FormListeners(BUS, namespace, visit.form);
BUS.bind(namespace.initTakeAction, open);
// Values are stored as JSON text, since they can be of any type while the storage takes strings.
BUS.bind(namespace.localSave, (fieldId, value) => drafts.setItem(fieldId, JSON.stringify(value)));
// One event fills two fields, and each goes through autoSave on its own. Either value may be null.
BUS.bind(namespace.updateOutstandingOrderNo, (orderNumber, amount) => {
  visit.form.autoSave('outstanding_order_no', orderNumber);
  visit.form.autoSave('receipt_amount', amount);
});

// The callback waits until the dialog's promise has settled. A missing message becomes an empty
// text and a missing title "Info".
BUS.bind(events.ui.alert, async (message = '', title = 'Info', onClose) => {
  await showAlert(message, { title });
  onClose?.();
});

// The demo server answers nobody who isn't signed in.
installRequestHook(BUS, () => ({ loggedIn: true, authenticationToken: 'token-kavya', key: 'key-kavya' }));
masters.init();

export function FormWithEveryField() {
  // The count itself isn't read. It grows by one so that each dispatch is a new state, as Preact
  // skips the render when the state stays the same.
  const [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);
  // The form's state lives outside Preact, so this event is what makes the component read it
  // again. Unbinding needs the very function that was bound.
  useLayoutEffect(() => {
    const draw = () => redraw();
    BUS.bind(events.models.changed, draw);
    return () => BUS.unbind(events.models.changed, draw);
  }, []);
  const { actionable } = visit;
  return (
    <Screen>
      <FormHeader title="Every field" onSave={save} form={actionable} />
      <FormBody form={{ actionable }} eventRoot={namespace} masterStore={masters.getState()} initCall />
    </Screen>
  );
}
