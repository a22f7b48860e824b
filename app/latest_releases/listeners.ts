/*
 * Connects the events of the latest releases to the list model. Asking for the list and refreshing
 * it are the same fetch, which starts at the first page.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { LatestReleases } from './models/latest_releases';
import { productChosen } from './models/latest_releases_list';

const { latestReleases } = events;

export function LatestReleasesListeners(bus: EventBus, { latestReleasesList: list }: LatestReleases): void {
  bus.bind(latestReleases.list, () => list.fetch());
  bus.bind(latestReleases.refresh, () => list.fetch());
  bus.bind(productChosen, (id) => list.choose(id));
}
