import { event } from '../event';

export const settings = {
  load: event('app::settings::load'),
  addPreferredSim: event('app::settings::addPreferredSim'),
  removePreferredSim: event('app::settings::removePreferredSim'),
  sendLastCallInfo: event('app::settings::sendLastCallInfo'),
  enableCallLogger: event('app::settings::enableCallLogger'),
  disableCallLogger: event('app::settings::disableCallLogger'),
  makeCall: event('app::settings::makeCall'),
} as const;
