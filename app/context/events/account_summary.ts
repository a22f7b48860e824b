import { event } from '../event';

export const accountSummary = {
  summary: event('app::accountSummary::summary'),
  updateCustData: event('app::accountSummary::updateCustData'),
  updateFilter: event('app::accountSummary::updateFilter'),
  abortService: event('app::accountSummary::abortService'),
} as const;
