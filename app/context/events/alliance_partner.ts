import { event } from '../event';

export const alliancePartner = {
  getCustomerDetails: event('app::alliancePartner::getCustomerDetails'),
  modelSave: event<[input: 'order_no', value: string]>('app::alliancePartner::modelSave'),
  setLoading: event<[loading: boolean]>('app::alliancePartner::setLoading'),
  createTrialOrder: event('app::alliancePartner::createTrialOrder'),
  reset: event('app::alliancePartner::reset'),
} as const;
