import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';

interface Forgetful {
  forget(): void;
}

const formsOnBus = new WeakMap<EventBus, Set<WeakRef<Forgetful>>>();

/**
 * Has the form forget what it holds when another user signs in. However many forms an owner makes, the bus
 * gets one handler, which keeps none of them alive.
 */
export function forgetWithUser(bus: EventBus, form: Forgetful): void {
  const forms = formsOnBus.get(bus) ?? new Set();
  if (!formsOnBus.has(bus)) {
    formsOnBus.set(bus, forms);
    bus.bind(events.login.switch_user, () => {
      for (const reference of forms) reference.deref()?.forget();
    });
  }
  for (const reference of forms) if (!reference.deref()) forms.delete(reference);
  forms.add(new WeakRef(form));
}
