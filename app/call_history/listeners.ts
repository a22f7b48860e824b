import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { CallHistory } from './models/call_history';

export function CallHistoryListeners(bus: EventBus, model: CallHistory): void {
  bus.bind(events.callHistory.backgroundSync, () => model.backgroundSync());
}
