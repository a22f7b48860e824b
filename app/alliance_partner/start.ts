/*
 * Builds the model on the given bus, binds its listeners there and returns the model.
 */
import type { EventBus } from '../context/bus';
import { AlliancePartnerListeners } from './listeners';
import { AlliancePartner } from './models/alliance_partner';

export function start(bus: EventBus): AlliancePartner {
  const model = new AlliancePartner(bus);
  AlliancePartnerListeners(bus, model);
  return model;
}
