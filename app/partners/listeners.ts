/*
 * Connects the partners events to the models: those at the root go to the order form, those under
 * employees to the employee list and the employee form. The events of the form fields are left to
 * FormListeners, once for each form.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Partners } from './models/partners';

const { partners } = events;
const { employees } = partners;

export function PartnersListeners(bus: EventBus, model: Partners): void {
  const { partnersOrders, partnersEmployeesEdit, partnersEmployeesList } = model;
  // Read once, when the listeners are bound. They keep calling this object, so the model must not
  // put another in its place later.
  const { actionable: order } = partnersOrders;
  bus.bind(partners.initOrdersForm, (customer) => partnersOrders.init(customer));
  bus.bind(partners.addOrder, (...args) => order.addOrder(...args));
  bus.bind(partners.putOrder, (...args) => order.putOrder(...args));
  bus.bind(partners.deleteOrder, (...args) => order.deleteOrder(...args));
  bus.bind(partners.takeAction, (custId, customer) => partnersOrders.takeAction(custId, customer));
  FormListeners(bus, partners, order);

  bus.bind(employees.list, () => partnersEmployeesList.fetch());
  // Adding and editing share one form: init without arguments starts an empty one, and with an
  // employee and values it starts from those.
  bus.bind(employees.add, () => partnersEmployeesEdit.init());
  bus.bind(employees.edit, (employee, values) => partnersEmployeesEdit.init(employee, values));
  bus.bind(employees.takeAction, () => partnersEmployeesEdit.takeAction());
  FormListeners(bus, employees, partnersEmployeesEdit.actionable);
}
