/*
 * Builds the model on one user's bus and binds its listeners, so the returned model already
 * answers events.
 */
import type { EventBus } from '../context/bus';
import type { KeyValueStorage } from '../lib/storage';
import { DevDailyReportListeners } from './listeners';
import { DevDailyReport } from './models/dev_daily_report';

export function start(bus: EventBus, storage: KeyValueStorage): DevDailyReport {
  const model = new DevDailyReport(bus, storage);
  DevDailyReportListeners(bus, model);
  return model;
}
