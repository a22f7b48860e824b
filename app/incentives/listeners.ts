/*
 * Ties the events of the bus to the two models, the dashboard and the list of orders. Choosing an
 * entry touches both: the old rows go first, then the choice is stored. It asks nothing by itself;
 * a list or search event does that.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Incentives } from './models/incentives';

const { incentives } = events;

export function IncentiveListeners(bus: EventBus, { dashboardData, list }: Incentives): void {
  bus.bind(incentives.fetch, () => dashboardData.fetch());
  bus.bind(incentives.updateData, (...choice) => {
    // No order may stand under an item that isn't its own.
    list.dropRows(null);
    dashboardData.updateData(...choice);
  });
  bus.bind(incentives.filter, (month) => dashboardData.updateFilter(month));
  bus.bind(incentives.fetchSlabInfo, () => dashboardData.fetchSlabInfo());

  bus.bind(incentives.list, () => list.fetch());
  bus.bind(incentives.listMore, () => list.moreRows());
  bus.bind(incentives.updateSearchTerm, (term) => list.search(term));
}
