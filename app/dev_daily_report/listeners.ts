/*
 * Ties the report's events to its model. What happens in the fields goes straight to the form
 * machine, while opening, drafts and sending pass through the model, whose flags stop repeated
 * taps.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { DevDailyReport } from './models/dev_daily_report';

const { devDailyReport } = events;

export function DevDailyReportListeners(bus: EventBus, model: DevDailyReport): void {
  bus.bind(devDailyReport.initTakeAction, () => model.init());
  FormListeners(bus, devDailyReport, model.actionable);
  bus.bind(devDailyReport.localSave, (fieldId, value) => model.localSave(fieldId, value));
  bus.bind(devDailyReport.takeAction, () => model.takeAction());
  bus.bind(devDailyReport.formSave, () => model.formSave());
  bus.bind(devDailyReport.deleteLocal, () => model.deleteLocalStorage());
}
