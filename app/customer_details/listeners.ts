import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { NextActionListeners } from '../lib/customers/next_action_listeners';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { Customers } from './models/customers';

const { customers } = events;

export function CustomerModelListeners(model: Customers, bus: EventBus): void {
  bus.bind(customers.search, (term) => model.search(term));
  bus.bind(customers.refresh, () => model.list());
  bus.bind(customers.pagination.next, () => model.moreRows());
  bus.bind(customers.clear, () => model.clear());
  bus.bind(customers.with_search_type, (searchType) => model.setSearchType(searchType));
  bus.bind(customers.with_search_filter_options, (filter, value) => model.setSearchFilters(filter, value));
  bus.bind(customers.clear_filters, () => model.clearFilters());
  bus.bind(customers.getStateNames, (text, callback) => model.getStateNames(text, callback));
  bus.bind(events.models.customer_changed, () => model.purgeCache());
  bus.bind(events.login.switch_user, () => model.reset());

  bus.bind(customers.detail, (custId, customer) => model.show(custId, customer));
  bus.bind(customers.customer_details, (custId, groupKey, loaded, pageSize) =>
    model.fetchNextPage(groupKey, custId, loaded, pageSize),
  );
  bus.bind(customers.getExistingAppointments, () => model.getExistingAppointments());
  bus.bind(customers.chatHistory, (chat) => model.updateChatData(chat));

  TakeActionListeners(model, bus);
  CustomerEditListeners(model, bus);
  QuarnListeners(model, bus);
}

function TakeActionListeners(model: Customers, bus: EventBus): void {
  NextActionListeners(bus, customers, model.actionable);
  bus.bind(customers.bypass_to_take_action, (customer) => model.bypass(customer));
  bus.bind(customers.init_take_action, (custId) => model.initTakeAction(custId));
  bus.bind(customers.take_action, () => model.takeAction());
}

function CustomerEditListeners(model: Customers, bus: EventBus): void {
  const { edit } = customers;
  const { editable: form } = model;
  FormListeners(bus, { autoSave: edit.autoSave }, form);
  bus.bind(edit.init, (custId) => model.initEdit(custId));
  bus.bind(edit.take_action, () => model.doEdit());
  bus.bind(edit.add_customer, (...args) => form.addEmptyCustomer(...args));
  bus.bind(edit.add_contact, (...args) => form.addEmptyContact(...args));
  bus.bind(edit.edit_customer, (...args) => form.editCustomer(...args));
  bus.bind(edit.edit_contact, (...args) => form.editContact(...args));
  bus.bind(edit.incinerate_customer, (...args) => form.incinerateCustomer(...args));
  bus.bind(edit.incinerate_contact, (...args) => form.incinerateContact(...args));
  bus.bind(edit.revert_customer, (...args) => form.revertCustomer(...args));
  bus.bind(edit.revert_contact, (...args) => form.revertContact(...args));
  bus.bind(edit.address_auto_save, (...args) => form.updateAddress(...args));
  bus.bind(edit.address_pincode_selected, (pincode) => model.customerEditPincodeSelected(pincode));
}

function QuarnListeners(model: Customers, bus: EventBus): void {
  const { quarn } = customers;
  FormListeners(bus, quarn, model.quarnActionable);
  bus.bind(quarn.initTakeAction, (customer) => model.initQUARN(customer));
  bus.bind(quarn.takeAction, () => model.quarnTakeAction());
}
