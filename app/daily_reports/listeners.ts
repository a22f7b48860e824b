/*
 * Connects the bus events of the daily reports to the model. Both tabs search through the same
 * method with a list of their own, and so share one filter.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import { stopReportTime } from '../start/device';
import type { DailyReports } from './models/daily_reports';

const { daily_reports } = events;

export function DailyReportsListeners(bus: EventBus, model: DailyReports): void {
  const { summary, execution, checks, report } = model;
  bus.bind(daily_reports.search, (filter) => model.search(summary, filter));
  bus.bind(daily_reports.details.search, (filter) => model.search(execution, filter));
  bus.bind(daily_reports.inferences, () => model.infer());

  bus.bind(daily_reports.init, () => report.initTakeAction());
  bus.bind(daily_reports.validationsCheck, (date) => checks.validationsCheck(date));
  bus.bind(daily_reports.autoSave, (fieldId, value) => {
    model.noteAnswer(fieldId, value);
    // A new report date also starts its check; an emptied one, or anything but text, clears it.
    if (fieldId === 'report_date') checks.validationsCheck(typeof value === 'string' ? value : null);
  });
  FormListeners(bus, daily_reports, report.actionable);
  bus.bind(daily_reports.localSave, (fieldId, value) => report.localSave(fieldId, value));
  bus.bind(daily_reports.take_action, () => {
    // Has to come first, since takeAction reads the time spent from storage as soon as it runs.
    stopReportTime();
    model.takeAction();
  });
}
