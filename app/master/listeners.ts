import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { onOnline } from '../platform/lifecycle';
import type { MasterStore } from './master';

export function MasterListeners(model: MasterStore, bus: EventBus): void {
  bus.bind(events.login.switch_user, () => {
    console.log('Clearing Master....');
    model._flushCache();
  });
  const loadMissing = () => model.loadMissing();
  bus.bind(events.master.loadMissing, loadMissing);
  onOnline(loadMissing);
}
