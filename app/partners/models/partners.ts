/*
 * Builds the three partner models on one event bus and joins their states under the keys that
 * readers use. The models don't refer to each other here; the bus is all they are given in common.
 */
import type { EventBus } from '../../context/bus';
import { PartnersEmployeesEdit } from './partners_employees_edit';
import { PartnersEmployeesList } from './partners_employees_list';
import { PartnersOrders } from './partners_orders';

/** What goes through partners: the orders that are entered for customers, and a partner's own employees. */
export class Partners {
  readonly partnersOrders: PartnersOrders;
  readonly partnersEmployeesEdit: PartnersEmployeesEdit;
  readonly partnersEmployeesList: PartnersEmployeesList;

  constructor(bus: EventBus) {
    this.partnersOrders = new PartnersOrders(bus);
    this.partnersEmployeesEdit = new PartnersEmployeesEdit(bus);
    this.partnersEmployeesList = new PartnersEmployeesList(bus);
  }

  /**
   * Put together anew at each call, so two results are different objects even if no model has
   * changed in between.
   */
  getState() {
    return {
      orders: this.partnersOrders.getState(),
      partners_employees_edit: this.partnersEmployeesEdit.getState(),
      partners_employees_list: this.partnersEmployeesList.getState(),
    };
  }
}
