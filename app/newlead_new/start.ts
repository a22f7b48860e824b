import type { EventBus } from '../context/bus';
import { UnbuiltFeature } from '../lib/not_built_yet';
import { LeadAddressListeners } from './models/address_lookup';

export function start(bus: EventBus) {
  LeadAddressListeners(bus);
  return new UnbuiltFeature(bus);
}
