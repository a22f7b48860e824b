import type { EventBus, EventName } from '../../context/bus';
import type { FormStateMachine } from './form_state_machine';
import type { CompositeModel } from './plugins/composite_type';
import type { FormEvents } from './types';

/** The field for pictures, which many features' forms have. */
interface Pictures extends CompositeModel {
  addCustomerImage(source: string): void;
  removeCustomerImage(index: number): void;
}

const PICTURES = 'customer_images';

type OwnEvents = Pick<FormEvents, 'autoSave' | 'asyncParams' | 'addCustomerImage' | 'removeCustomerImage'>;

/** Connects a form to the events of its fields. A feature with rules of its own for one leaves that event out. */
export function FormListeners(
  bus: EventBus,
  { autoSave, asyncParams, addCustomerImage, removeCustomerImage }: OwnEvents,
  form: FormStateMachine,
): void {
  if (autoSave) bus.bind(autoSave, (fieldId, value) => form.answer(fieldId, value));
  if (asyncParams) bus.bind(asyncParams, (fieldId, query) => form.asyncParams(fieldId, query));
  const change = (edit: (pictures: Pictures) => void) => form.change(PICTURES, edit);
  if (addCustomerImage) {
    bus.bind(addCustomerImage, (source) => change((pictures) => pictures.addCustomerImage(source)));
  }
  if (removeCustomerImage) {
    bus.bind(removeCustomerImage, (index) => change((pictures) => pictures.removeCustomerImage(index)));
  }
}

/**
 * Connects a composite field to events that name the field first, and then what it is to change.
 *
 *     const bind = compositeListeners<CustomerContacts>(bus, form);
 *     bind(edit.add_contact, (contacts, personIndex) => contacts.addContact(personIndex));
 */
export const compositeListeners =
  <Model extends CompositeModel>(bus: EventBus, form: FormStateMachine) =>
  <Args extends unknown[]>(
    name: EventName<[fieldId: string, ...Args]>,
    edit: (field: Model, ...args: Args) => void,
  ): void =>
    bus.bind(name, (fieldId, ...args) => form.change<Model>(fieldId, (field) => edit(field, ...args)));
