/*
 * Makes the dashboard's model, binds its listeners to the same bus and returns the model.
 */
import type { EventBus } from '../context/bus';
import { ReferralDashboardListeners } from './listeners';
import { ReferralDashboard } from './models/referral_dashboard';

export function start(bus: EventBus): ReferralDashboard {
  const model = new ReferralDashboard(bus);
  ReferralDashboardListeners(bus, model);
  return model;
}
