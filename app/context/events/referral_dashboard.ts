import { event } from '../event';

export const referralDashboard = {
  fetch: event('app::referralDashboard::fetch'),
  updateChartData: event('app::referralDashboard::updateChartData'),
  list: event('app::referralDashboard::list'),
  listMore: event('app::referralDashboard::listMore'),
  setDropdownOpen: event('app::referralDashboard::setDropdownOpen'),
  updateFilter: event('app::referralDashboard::updateFilter'),
  updateSearchTerm: event<[term: string]>('app::referralDashboard::updateSearchTerm'),
  updateDateFilter: event('app::referralDashboard::updateDateFilter'),
  markInactive: event('app::referralDashboard::markInactive'),
  updateSelectedPartner: event('app::referralDashboard::updateSelectedPartner'),
  partnerComboChange: event('app::referralDashboard::partnerComboChange'),
} as const;
