/*
 * Holds one model for each part of the dealers' pages and gathers their states into one object for
 * the views. The models share the bus. They are otherwise joined only by the callback that leads
 * from an allocation to the list.
 */
import type { EventBus } from '../../context/bus';
import { AlrAllocation } from './alr_allocation';
import { DealerAction } from './dealer_action';
import { DealerCustomersList } from './dealer_customers_list';
import { DealerDashboard } from './dealer_dashboard';

/** A dealer's home: the figures, the customers behind each, and what can be done for a customer. */
export class Dealers {
  readonly dashboard: DealerDashboard;
  readonly dealerCustomersList: DealerCustomersList;
  readonly dealerAction: DealerAction;
  readonly alrAllocation: AlrAllocation;

  constructor(bus: EventBus) {
    this.dashboard = new DealerDashboard(bus);
    this.dealerCustomersList = new DealerCustomersList(bus);
    this.dealerAction = new DealerAction(bus);
    // A saved allocation takes the customer's row out at once, before the lists are led to.
    this.alrAllocation = new AlrAllocation(bus, (customer) => this.dealerCustomersList.dropRow(customer));
  }

  getState() {
    return {
      details: this.dashboard.getState(),
      list: this.dealerCustomersList.getState(),
      form: this.dealerAction.getState(),
      allocation: this.alrAllocation.getState(),
    };
  }
}
