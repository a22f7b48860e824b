import { event } from '../event';

export const agileCPRR = {
  getDetails: event('app::agileCPRR::getDetails'),
  updateAlert: event('app::agileCPRR::updateAlert'),
  submitKPI: event('app::agileCPRR::submitKPI'),
  updateKPI: event('app::agileCPRR::updateKPI'),
  updateEditedComments: event('app::agileCPRR::updateEditedComments'),
  getHistory: event('app::agileCPRR::getHistory'),
} as const;
