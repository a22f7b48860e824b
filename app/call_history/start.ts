import type { EventBus } from '../context/bus';
import { CallHistoryListeners } from './listeners';
import { CallHistory } from './models/call_history';

export function start(bus: EventBus): CallHistory {
  const model = new CallHistory(bus);
  CallHistoryListeners(bus, model);
  return model;
}
