/*
 * Leads from a tapped item to the page that explains it. Each case first triggers an event that
 * carries the month or the item, then the route to the page.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { MonthOfYear } from '../../context/events/arguments';
import type { IncentiveItem } from '../../context/events/incentives';

const { expenses, incentives, referralDashboard, ui } = events;

/** Shows what is behind an item: the month's expenses, the customers who were referred, or the orders. */
export function openItem(item: IncentiveItem, { month, year }: MonthOfYear): void {
  // An item without `navigate_to`, or with a value not named here, falls to the default and opens
  // the incentives' customer list.
  switch (item.navigate_to) {
    case 'expenses':
      BUS.trigger(expenses.filter, { month, year }, false);
      BUS.trigger(ui.route, '/expenses/audit');
      break;
    case 'referral_commission':
      BUS.trigger(referralDashboard.updateChartData, {
        id: 'referral_commission',
        label: item.label,
        month,
        year,
      });
      BUS.trigger(ui.route, '/referral_dashboard/customer_list');
      break;
    default:
      BUS.trigger(incentives.updateData, item);
      BUS.trigger(ui.route, '/incentives/customer_list');
  }
}
