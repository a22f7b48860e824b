/*
 * Connects the dashboard events to their model, one to load the dashboard and one to set its
 * configuration.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Dashboard } from '../models/dashboard';

export function dashboard_listener(model: Dashboard, bus: EventBus): void {
  bus.bind(events.tasks.dashboard, () => model.loadDashboard());
  bus.bind(events.tasks.setDashboardConfig, (config) => model.setDashboardConfig(config));
}
