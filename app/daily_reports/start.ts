/*
 * Builds the model of the daily reports, hands it to the listeners along with the bus, and returns
 * it.
 */
import type { EventBus } from '../context/bus';
import type { KeyValueStorage } from '../lib/storage';
import { DailyReportsListeners } from './listeners';
import { DailyReports } from './models/daily_reports';

export function start(bus: EventBus, storage: KeyValueStorage): DailyReports {
  const model = new DailyReports(bus, storage);
  DailyReportsListeners(bus, model);
  return model;
}
