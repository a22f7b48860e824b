import type { EventBus } from '../../context/bus';
import type { KeyValueStorage } from '../../lib/storage';
import { IncentiveCustomersList } from './incentive_customers_list';
import { IncentiveDashboard } from './incentive_dashboard';

/** What the incentive scheme pays for a month, and the orders behind each figure. */
export class Incentives {
  readonly dashboardData: IncentiveDashboard;
  readonly list: IncentiveCustomersList;

  constructor(bus: EventBus, storage: KeyValueStorage) {
    this.dashboardData = new IncentiveDashboard(bus);
    this.list = new IncentiveCustomersList(bus, this.dashboardData, storage);
  }

  getState() {
    return { data: this.dashboardData.getState(), list: this.list.getState() };
  }
}
