/*
 * Builds the model of the new lead, binds it to the bus through its listeners, and returns it to
 * the caller.
 */
import type { EventBus } from '../context/bus';
import type { KeyValueStorage } from '../lib/storage';
import { NewLeadListeners } from './listeners';
import { LeadAddressListeners } from './models/address_lookup';
import { NewLead } from './models/new_lead';

export function start(bus: EventBus, storage: KeyValueStorage): NewLead {
  const model = new NewLead(bus, storage);
  NewLeadListeners(bus, model);
  LeadAddressListeners(bus);
  return model;
}
