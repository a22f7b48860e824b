/*
 * Connects the events of the customer pages to the one model that handles them. The list and the
 * detail are bound directly, and three helpers bind the model's forms for recording an action, for
 * editing and for `quarn`. Where a form has general field events, shared listeners pass them
 * straight to the form; opening and saving go through the model, which knows the customer.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { NextActionListeners } from '../lib/customers/next_action_listeners';
import type { Address } from '../lib/forms/address/customer_address';
import type { CustomerContacts } from '../lib/forms/customer_contacts/customer_contacts';
import { compositeListeners, FormListeners } from '../lib/state_machine/form_listeners';
import type { Customers } from './models/customers';

const { customers } = events;

export function CustomerModelListeners(model: Customers, bus: EventBus): void {
  bus.bind(customers.search, (term) => model.search(term));
  // Goes to `list` and not to `search`, so it does not wait for a pause in the typing.
  bus.bind(customers.refresh, () => model.list());
  bus.bind(customers.pagination.next, () => model.moreRows());
  bus.bind(customers.clear, () => model.clear());
  bus.bind(customers.with_search_type, (searchType) => model.setSearchType(searchType));
  bus.bind(customers.with_search_filter_options, (filter, value) => model.setSearchFilters(filter, value));
  bus.bind(customers.clear_filters, () => model.clearFilters());
  bus.bind(customers.getStateNames, (text, callback) => model.getStateNames(text, callback));
  // The rows stay visible and are only marked as outdated until the next load.
  bus.bind(events.models.customer_changed, () => model.purgeCache());

  bus.bind(customers.detail, (custId, customer) => model.show(custId, customer));
  // The event names the customer first, the model the group first. Passing the arguments on in
  // their order would mix up the two.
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
  // What the event carries is ignored, because the form knows the customer it was opened for.
  bus.bind(customers.take_action, () => model.takeAction());
}

function CustomerEditListeners(model: Customers, bus: EventBus): void {
  const { edit } = customers;
  const { editable: form } = model;
  // Only `autoSave` is handed over; contacts and addresses have events of their own, bound below.
  FormListeners(bus, { autoSave: edit.autoSave }, form);
  bus.bind(edit.init, (custId) => model.initEdit(custId));
  // Takes no customer from the event either, so that the record saved is the one in the form even
  // if another is shown by then.
  bus.bind(edit.take_action, () => model.doEdit());

  // The first argument of these events is the id of the field, which is resolved to the field
  // itself. Thus 'customer_contacts', 0 and a change become `editCustomer(0, change)` on that
  // field.
  const bindContacts = compositeListeners<CustomerContacts>(bus, form);
  bindContacts(edit.add_customer, (contacts) => contacts.addCustomer());
  bindContacts(edit.add_contact, (contacts, ...place) => contacts.addContact(...place));
  bindContacts(edit.edit_customer, (contacts, ...changes) => contacts.editCustomer(...changes));
  bindContacts(edit.edit_contact, (contacts, ...changes) => contacts.editContact(...changes));
  bindContacts(edit.incinerate_customer, (contacts, ...place) => contacts.incinerateCustomer(...place));
  bindContacts(edit.incinerate_contact, (contacts, ...place) => contacts.incinerateContact(...place));
  bindContacts(edit.revert_customer, (contacts, ...place) => contacts.revertCustomer(...place));
  bindContacts(edit.revert_contact, (contacts, ...place) => contacts.revertContact(...place));

  // In the same way 'customer_address', 'street', 'Canal Road' becomes `autoSave('street', 'Canal
  // Road')`.
  const bindAddress = compositeListeners<Address>(bus, form);
  bindAddress(edit.address_auto_save, (address, ...changes) => address.autoSave(...changes));
  // Carries a pincode without a field id, so it goes to the model.
  bus.bind(edit.address_pincode_selected, (pincode) => model.customerEditPincodeSelected(pincode));
}

function QuarnListeners(model: Customers, bus: EventBus): void {
  const { quarn } = customers;
  FormListeners(bus, quarn, model.quarnActionable);
  bus.bind(quarn.initTakeAction, (customer) => model.initQUARN(customer));
  bus.bind(quarn.takeAction, () => model.quarnTakeAction());
}
