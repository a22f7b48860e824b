import { event } from '../event';
import type { FieldEdit, OptionsRequest, TakenPicture } from './arguments';

export const referralPartner = {
  register: event<[purpose?: 'resend_otp']>('app::referralPartner::register'),
  updateMail: event<[address: string]>('app::referralPartner::updateMail'),
  updateMobile: event<[number: string]>('app::referralPartner::updateMobile'),
  updateInstalledBy: event<[number: string]>('app::referralPartner::updateInstalledBy'),
  updateOtp: event<[password: string]>('app::referralPartner::updateOtp'),
  validateOtp: event('app::referralPartner::validateOtp'),
  initTakeAction: event('app::referralPartner::initTakeAction'),
  autoSave: event<FieldEdit>('app::referralPartner::autoSave'),
  takeAction: event('app::referralPartner::takeAction'),
  addCustomerImage: event<[picture: TakenPicture]>('app::referralPartner::addCustomerImage(src)'),
  removeCustomerImage: event<[index: number]>('app::referralPartner::removeCustomerImage(index)'),
  login: event('app::referralPartner::login'),
  getLocationDetails: event('app::referralPartner::getLocationDetails'),
  updateProfileEditStatus: event<[isEdited: boolean]>('app::referralPartner::updateProfileEditStatus'),
  updateTab: event<[tab: string]>('app::referrralPartner::updateTab'),
  asyncParams: event<OptionsRequest>('app::referralPartner::asyncParams'),
} as const;
