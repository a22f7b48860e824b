import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';

interface Form {
  forget(): void;
  type(fieldKey: number, text?: string): void;
}

const formsOnBus = new WeakMap<EventBus, Set<WeakRef<Form>>>();

/**
 * Has the form hear what concerns all forms: that another user signs in, and what is being typed. However many forms
 * an owner makes, the bus gets one handler for each, which keeps none of them alive.
 */
export function joinAllForms(bus: EventBus, form: Form): void {
  const forms = formsOnBus.get(bus) ?? new Set();
  if (!formsOnBus.has(bus)) {
    formsOnBus.set(bus, forms);
    const tell = (message: (form: Form) => void) => {
      for (const reference of forms) {
        const listening = reference.deref();
        if (listening) message(listening);
      }
    };
    bus.bind(events.login.switch_user, () => tell((form) => form.forget()));
    bus.bind(events.forms.typed, (fieldKey, text) => tell((form) => form.type(fieldKey, text)));
  }
  for (const reference of forms) if (!reference.deref()) forms.delete(reference);
  forms.add(new WeakRef(form));
}
