import type { EventBus } from '../../context/bus';
import { FormListeners } from '../state_machine/form_listeners';
import type { FormEvents } from '../state_machine/types';
import type { NextActionForm } from './next_action_form';

type NextActionEvents = FormEvents & Required<Pick<FormEvents, 'updateOutstandingOrderNo'>>;

/** Connects a form that records an action to everything its fields tell of. */
export function NextActionListeners(bus: EventBus, own: NextActionEvents, form: NextActionForm): void {
  FormListeners(bus, own, form);
  bus.bind(own.updateOutstandingOrderNo, (order, amount) => form.updateOutstandingOrderNo(order, amount));
}
