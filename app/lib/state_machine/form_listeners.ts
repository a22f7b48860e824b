import type { EventBus, EventName } from '../../context/bus';
import type { TakenPicture } from '../../context/events/arguments';
import type { ComingPicture } from '../../platform/camera';
import type { FormStateMachine } from './form_state_machine';
import type { CompositeModel } from './plugins/composite_type';
import type { FormEvents } from './types';

/** The field for pictures, which many features' forms have. */
interface Pictures extends CompositeModel {
  addCustomerImage(picture: TakenPicture): void;
  settle(coming: ComingPicture, source?: string): void;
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
  if (addCustomerImage) bus.bind(addCustomerImage, (picture) => addPicture(form, picture));
  if (removeCustomerImage) {
    bus.bind(removeCustomerImage, (index) =>
      form.change<Pictures>(PICTURES, (pictures) => pictures.removeCustomerImage(index)),
    );
  }
}

/** Has a form show a picture at once, and keep it as soon as the phone has read it. */
async function addPicture(form: FormStateMachine, picture: TakenPicture): Promise<void> {
  const change = form.changeLater<Pictures>(PICTURES);
  change((pictures) => pictures.addCustomerImage(picture));
  if (typeof picture === 'string') return;
  const answer = await picture;
  change((pictures) => pictures.settle(picture, answer.ok ? answer.value : undefined));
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
