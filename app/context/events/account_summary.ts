import { event } from '../event';
import type { CustomerSummary } from './arguments';

export const accountSummary = {
  summary: event<[page?: 'summary' | 'detail']>('app::accountSummary::summary'),
  updateCustData: event<[customer: CustomerSummary]>('app::accountSummary::updateCustData'),
  updateFilter: event<[year: string]>('app::accountSummary::updateFilter'),
  abortService: event('app::accountSummary::abortService'),
} as const;
