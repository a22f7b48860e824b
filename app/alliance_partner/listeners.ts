/*
 * Connects the bus events of this feature to the model's methods, which hold all the rules.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { AlliancePartner } from './models/alliance_partner';

const { alliancePartner } = events;

export function AlliancePartnerListeners(bus: EventBus, model: AlliancePartner): void {
  // The name of the input is ignored, as there is one box.
  bus.bind(alliancePartner.modelSave, (_input, text) => model.saveOrderNumber(text));
  bus.bind(alliancePartner.getCustomerDetails, () => model.getCustomerDetails());
  bus.bind(alliancePartner.createTrialOrder, () => model.createTrialOrder());
  bus.bind(alliancePartner.reset, () => model.reset());
  // Changes only the loader flag; the lock of a running order stays.
  bus.bind(alliancePartner.setLoading, (loading) => model.setLoading(loading));
}
