import { event } from '../event';
import type { FieldEdit } from './arguments';

export const referralPartner = {
  register: event('app::referralPartner::register'),
  updateMail: event('app::referralPartner::updateMail'),
  updateMobile: event('app::referralPartner::updateMobile'),
  updateInstalledBy: event('app::referralPartner::updateInstalledBy'),
  updateOtp: event('app::referralPartner::updateOtp'),
  validateOtp: event('app::referralPartner::validateOtp'),
  initTakeAction: event('app::referralPartner::initTakeAction'),
  autoSave: event<FieldEdit>('app::referralPartner::autoSave'),
  takeAction: event('app::referralPartner::takeAction'),
  addCustomerImage: event<[source: string]>('app::referralPartner::addCustomerImage(src)'),
  removeCustomerImage: event<[index: number]>('app::referralPartner::removeCustomerImage(index)'),
  login: event('app::referralPartner::login'),
  getLocationDetails: event('app::referralPartner::getLocationDetails'),
  updateProfileEditStatus: event('app::referralPartner::updateProfileEditStatus'),
  updateTab: event('app::referrralPartner::updateTab'),
} as const;
