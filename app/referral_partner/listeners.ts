import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { ReferralPartner } from './models/referral_partner';

const { referralPartner } = events;

export function ReferralPartnerListeners(bus: EventBus, model: ReferralPartner): void {
  bus.bind(referralPartner.getLocationDetails, () => model.getLocationDetails());
  bus.bind(referralPartner.updateMail, (address) => model.mailFieldChanged(address));
  bus.bind(referralPartner.updateMobile, (number) => model.mobileFieldChanged(number));
  bus.bind(referralPartner.updateInstalledBy, (number) => model.installedByChanged(number));
  bus.bind(referralPartner.register, (purpose) => model.register(purpose));
  bus.bind(referralPartner.updateOtp, (password) => model.otpFieldChanged(password));
  bus.bind(referralPartner.validateOtp, () => model.validateOtp());
  bus.bind(referralPartner.login, () => model.login());

  const { profileAction } = model;
  bus.bind(referralPartner.initTakeAction, () => profileAction.init());
  bus.bind(referralPartner.takeAction, () => profileAction.takeAction());
  bus.bind(referralPartner.updateProfileEditStatus, (isEdited) =>
    profileAction.updateProfileEditStatus(isEdited),
  );
  bus.bind(referralPartner.updateTab, (tab) => profileAction.updateTab(tab));
  FormListeners(bus, referralPartner, profileAction.actionable);
}
