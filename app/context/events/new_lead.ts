import { event } from '../event';

export const new_lead = {
  initTakeAction: event('app::new_lead::initTakeAction'),
  autoSave: event('app::new_lead::autoSave'),
  takeAction: event('app::new_lead::takeAction'),
  asyncParams: event('app::new_lead::asyncParams'),
  addCustomerImage: event('app::new_lead::addCustomerImage(src)'),
  removeCustomerImage: event('app::new_lead::removeCustomerImage(index)'),
  addrAutoSave: event('app::new_lead::addrAutoSave'),
  address_pincode_selected: event('app::new_lead::address_pincode_selected'),
  address: {
    searchLocation: event('app::new_lead::searchLocation(pincode)'),
    searchStreet: event('app::new_lead::searchStreet(pincode|location)'),
    forPincode: event('app::new_lead::forPincode(pincode)'),
  },
  contacts: {
    addCustomer: event('app::new_lead::customer::add(fieldId)'),
    mergeCustomer: event('app::new_lead::customer::merge(fieldId|index|customer)'),
    removeCustomer: event('app::new_lead::customer::remove(fieldId|index)'),
    addContact: event('app::new_ead::contact::add(customerIndex)'),
    mergeContact: event('app::new_lead::contact::merge(customerIndex|contactIndex|contact)'),
    removeContact: event('app::new_lead::contact::remove(customerIndex|contactIndex)'),
  },
  submitEscalation: event('app::new_lead::submitEscalation'),
  updateContact: event('app::new_lead::updateContact'),
  putLeadContact: event('app::new_lead::putLeadContact'),
  syncOfflineLeads: event('app::new_lead::syncOfflineLeads'),
  postSync: event('app::new_lead::postSync'),
  refreshList: event('app::new_lead::refreshList'),
  editLead: event('app::new_lead::editLead'),
  refreshForm: event('app::new_lead::refreshForm'),
} as const;
