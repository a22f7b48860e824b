import { event } from '../event';

export const incentives = {
  fetch: event('app::incentives::fetch'),
  list: event('app::incentives::list'),
  listMore: event('app::incentives::listMore'),
  updateData: event('app::incentives::updateData'),
  filter: event('app::incentives::filter'),
  updateSearchTerm: event<[term: string]>('app::incentives::updateSearchTerm'),
  fetchSlabInfo: event('app::incentives::fetchSlabInfo'),
} as const;
