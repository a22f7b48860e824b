import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import { submitEscalation } from './models/escalation';
import type { LeadForm } from './models/lead_form';
import type { NewLead } from './models/new_lead';

const { new_lead, login, models } = events;

export function NewLeadListeners(bus: EventBus, model: NewLead): void {
  bus.bind(new_lead.initTakeAction, () => model.initTakeAction());
  bus.bind(new_lead.putLeadContact, (isFromCallHistory) => model.putLeadContact(isFromCallHistory));
  bus.bind(new_lead.updateContact, (contact) => model.updateContact(contact));
  bus.bind(new_lead.editLead, (lead) => model.editLead(lead));
  bus.bind(new_lead.refreshForm, () => model.refreshForm());
  bus.bind(new_lead.takeAction, () => model.takeAction());
  bus.bind(new_lead.submitEscalation, (...args) => submitEscalation(bus, ...args));
  bus.bind(new_lead.syncOfflineLeads, (leads) => model.syncOfflineLeads(leads));
  bus.bind(new_lead.postSync, (answer) => model.postSync(answer));
  // The lists are read again with each drawing.
  bus.bind(new_lead.refreshList, () => bus.trigger(models.changed));
  bus.bind(login.switch_user, () => model.reset());
  FieldListeners(bus, model.form);
}

function FieldListeners(bus: EventBus, form: LeadForm): void {
  const { contacts } = new_lead;
  FormListeners(bus, new_lead, form);
  bus.bind(new_lead.addrAutoSave, (...args) => form.updateLeadAddress(...args));
  bus.bind(contacts.addCustomer, (...args) => form.addCustomer(...args));
  bus.bind(contacts.mergeCustomer, (...args) => form.mergeCustomer(...args));
  bus.bind(contacts.removeCustomer, (...args) => form.removeCustomer(...args));
  bus.bind(contacts.addContact, (...args) => form.addContact(...args));
  bus.bind(contacts.mergeContact, (...args) => form.mergeContact(...args));
  bus.bind(contacts.removeContact, (...args) => form.removeContact(...args));
}
