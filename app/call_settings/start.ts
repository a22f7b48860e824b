import type { EventBus } from '../context/bus';
import { SettingsListeners } from './listeners';
import { Settings } from './models/settings';

export function start(bus: EventBus): Settings {
  const model = new Settings(bus);
  SettingsListeners(bus, model);
  return model;
}
