/*
 * Binds the events of a new lead to its model, and those about single fields straight to the form
 * in it. Fields made of several parts, the address and the contacts, have events of their own,
 * whose callbacks get the part they concern and then the other arguments of the event.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { AddressSelect } from '../lib/forms/address/lead_address';
import type { LeadContacts } from '../lib/forms/lead_contacts/lead_contacts';
import { compositeListeners, FormListeners } from '../lib/state_machine/form_listeners';
import { submitEscalation } from './models/escalation';
import type { LeadForm } from './models/lead_form';
import type { NewLead } from './models/new_lead';

const { new_lead, models } = events;

export function NewLeadListeners(bus: EventBus, model: NewLead): void {
  bus.bind(new_lead.initTakeAction, () => model.initTakeAction());
  bus.bind(new_lead.openLead, (id) => model.openLead(id));
  bus.bind(new_lead.putLeadContact, (isFromCallHistory) => model.putLeadContact(isFromCallHistory));
  bus.bind(new_lead.leave, () => model.form.leave());
  bus.bind(new_lead.updateContact, (contact) => model.updateContact(contact));
  bus.bind(new_lead.editLead, (lead) => model.editLead(lead));
  bus.bind(new_lead.refreshForm, () => model.refreshForm());
  bus.bind(new_lead.takeAction, () => model.takeAction());
  // Goes past the model to a function of its own, which therefore needs the bus.
  bus.bind(new_lead.submitEscalation, (...args) => submitEscalation(bus, ...args));
  bus.bind(new_lead.syncOfflineLeads, (leads) => model.syncOfflineLeads(leads));
  bus.bind(new_lead.refreshList, () => {
    // The lists are read again with each drawing.
    bus.trigger(models.changed);
    // Hands over the leads in `offlineLeads` as they are at this moment, not when the listener was
    // bound. Those in `failedToSync` aren't part of it.
    model.syncOfflineLeads(model.getState().offlineLeads);
  });
  FieldListeners(bus, model.form);
}

/**
 * Takes the form and not the model, as nothing here needs more than the fields.
 */
function FieldListeners(bus: EventBus, form: LeadForm): void {
  FormListeners(bus, new_lead, form);
  const bindAddress = compositeListeners<AddressSelect>(bus, form);
  bindAddress(new_lead.addrAutoSave, (address, ...changes) => address.autoSave(...changes));

  const own = new_lead.contacts;
  // The type argument sets what the callbacks below receive, so `bindAddress` can't stand in for
  // this.
  const bindContacts = compositeListeners<LeadContacts>(bus, form);
  bindContacts(own.addCustomer, (contacts) => contacts.addCustomer());
  bindContacts(own.mergeCustomer, (contacts, ...changes) => contacts.mergeCustomer(...changes));
  bindContacts(own.removeCustomer, (contacts, index) => contacts.removeCustomer(index));
  // A contact belongs to a person, so the index says whose contacts get another one.
  bindContacts(own.addContact, (contacts, personIndex) => contacts.addContact(personIndex));
  bindContacts(own.mergeContact, (contacts, ...changes) => contacts.mergeContact(...changes));
  // Bound by hand, since the change has to run within `form.preset`. That is why the id of the
  // field is passed to `form.change` here, while `bindContacts` spares the others that step.
  bus.bind(own.putUsualType, (fieldId, type) =>
    form.preset(() => form.change<LeadContacts>(fieldId, (contacts) => contacts.putUsualType(type))),
  );
  bindContacts(own.removeContact, (contacts, ...place) => contacts.removeContact(...place));
}
