import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';

interface Form {
  type(fieldKey: number, text?: string): void;
}

const formsOnBus = new WeakMap<EventBus, Set<WeakRef<Form>>>();

/**
 * Has the form hear what is being typed. However many forms an owner makes, the bus gets one handler, which keeps none
 * of them alive.
 */
export function joinAllForms(bus: EventBus, form: Form): void {
  const forms = formsOnBus.get(bus) ?? new Set();
  if (!formsOnBus.has(bus)) {
    formsOnBus.set(bus, forms);
    bus.bind(events.forms.typed, (fieldKey, text) => {
      for (const reference of forms) reference.deref()?.type(fieldKey, text);
    });
  }
  for (const reference of forms) if (!reference.deref()) forms.delete(reference);
  forms.add(new WeakRef(form));
}
