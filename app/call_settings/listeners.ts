import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Settings } from './models/settings';

export function SettingsListeners(bus: EventBus, model: Settings): void {
  const { settings } = events;
  bus.bind(settings.load, () => model.load());
  bus.bind(settings.enableCallLogger, (enabled) => model.callLogger(enabled));
  bus.bind(settings.disableCallLogger, (enabled) => model.callLogger(enabled));
  bus.bind(settings.addPreferredSim, (id) => model.addPreferredSim(id));
  bus.bind(settings.removePreferredSim, (id) => model.removePreferredSim(id));
  bus.bind(settings.sendLastCallInfo, () => model.sendLastCallInfo());
  bus.bind(settings.makeCall, (number, custId) => model.makeCall(number, custId));
}
