/*
 * Ties the events of the referral dashboard to its two models, `dashboardData` and `list`. Apart
 * from `updateChartData`, which touches both, an event leads to a single call.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { ReferralDashboard } from './models/referral_dashboard';

const { referralDashboard } = events;

export function ReferralDashboardListeners(bus: EventBus, { dashboardData, list }: ReferralDashboard): void {
  bus.bind(referralDashboard.fetch, () => dashboardData.fetch());
  bus.bind(referralDashboard.updateFilter, (measureId) => dashboardData.updateFilter(measureId));
  bus.bind(referralDashboard.updateDateFilter, (month) => dashboardData.updateDateFilter(month));
  bus.bind(referralDashboard.partnerComboChange, (partnerId) => dashboardData.partnerComboChange(partnerId));
  bus.bind(referralDashboard.updateSelectedPartner, (partner) =>
    dashboardData.updateSelectedPartner(partner),
  );
  bus.bind(referralDashboard.markInactive, (reason) => dashboardData.markInactive(reason));

  bus.bind(referralDashboard.updateChartData, (selection) => {
    // The old rows go first, so that they don't stand under the new choice. Nothing is loaded
    // here: `list.fetch` reads the choice when it is called later.
    list.clearList();
    dashboardData.updateData(selection);
  });
  bus.bind(referralDashboard.list, () => list.fetch());
  bus.bind(referralDashboard.listMore, () => list.moreRows());
  bus.bind(referralDashboard.updateSearchTerm, (term) => list.search(term));
}
