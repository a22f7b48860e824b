import { event } from '../event';

export const settings = {
  load: event('app::settings::load'),
  addPreferredSim: event<[simId: string]>('app::settings::addPreferredSim'),
  removePreferredSim: event<[simId: string]>('app::settings::removePreferredSim'),
  sendLastCallInfo: event('app::settings::sendLastCallInfo'),
  enableCallLogger: event<[enabled: boolean]>('app::settings::enableCallLogger'),
  disableCallLogger: event<[enabled: boolean]>('app::settings::disableCallLogger'),
  makeCall: event<[phoneNumber: string, custId?: string]>('app::settings::makeCall'),
} as const;
