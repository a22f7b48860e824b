import { event } from '../event';

export const alliancePartner = {
  getCustomerDetails: event('app::alliancePartner::getCustomerDetails'),
  modelSave: event('app::alliancePartner::modelSave'),
  setLoading: event('app::alliancePartner::setLoading'),
  createTrialOrder: event('app::alliancePartner::createTrialOrder'),
  reset: event('app::alliancePartner::reset'),
} as const;
