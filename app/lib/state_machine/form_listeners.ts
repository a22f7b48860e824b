import type { EventBus } from '../../context/bus';
import type { FormStateMachine } from './form_state_machine';
import type { FormEvents } from './types';

/** Connects a form to the events of its fields. A feature with rules of its own for one leaves that event out. */
export function FormListeners(
  bus: EventBus,
  { autoSave, asyncParams }: Pick<FormEvents, 'autoSave' | 'asyncParams'>,
  form: FormStateMachine,
): void {
  if (autoSave) bus.bind(autoSave, (fieldId, value) => form.answer(fieldId, value));
  if (asyncParams) bus.bind(asyncParams, (fieldId, query) => form.asyncParams(fieldId, query));
}
