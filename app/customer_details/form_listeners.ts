import type { EventBus } from '../context/bus';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { FormEvents } from '../lib/state_machine/types';
import type { CustomerForm } from './models/composite_fields';
import type { NextActionForm } from './models/next_action_form';

type NextActionEvents = FormEvents & Required<Pick<FormEvents, 'updateOutstandingOrderNo'>>;

/** Connects a form that records an action to everything its fields tell of. */
export function NextActionListeners(bus: EventBus, own: NextActionEvents, form: NextActionForm): void {
  FormListeners(bus, own, form);
  PictureListeners(bus, own, form);
  bus.bind(own.updateOutstandingOrderNo, (order, amount) => form.updateOutstandingOrderNo(order, amount));
}

/** Connects a form to its field for pictures, where the feature offers one. */
export function PictureListeners(
  bus: EventBus,
  { addCustomerImage, removeCustomerImage }: FormEvents,
  form: CustomerForm,
): void {
  if (addCustomerImage) bus.bind(addCustomerImage, (source) => form.addCustomerImage?.(source));
  if (removeCustomerImage) bus.bind(removeCustomerImage, (index) => form.removeCustomerImage?.(index));
}
