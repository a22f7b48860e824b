/*
 * Builds the model, binds its listeners to the same bus, and only then calls takeUp.
 */
import type { EventBus } from '../context/bus';
import { ReferralPartnerListeners } from './listeners';
import { ReferralPartner } from './models/referral_partner';

export function start(bus: EventBus): ReferralPartner {
  const model = new ReferralPartner(bus);
  ReferralPartnerListeners(bus, model);
  model.takeUp();
  return model;
}
