/*
 * Builds the two models of the dashboard on one bus and joins their states into one.
 */
import type { EventBus } from '../../context/bus';
import { DashboardData } from './dashboard_data';
import { ReferralCustomersList } from './referral_customers_list';

/** What referral partners have brought, and the customers behind each figure. */
export class ReferralDashboard {
  readonly dashboardData: DashboardData;
  readonly list: ReferralCustomersList;

  constructor(bus: EventBus) {
    // This comes first, since the list is given the same instance and reads the choice from it.
    this.dashboardData = new DashboardData(bus);
    this.list = new ReferralCustomersList(bus, this.dashboardData);
  }

  getState() {
    return { data: this.dashboardData.getState(), list: this.list.getState() };
  }
}
