import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { LatestReleases } from './models/latest_releases';

const { latestReleases } = events;

export function LatestReleasesListeners(bus: EventBus, { latestReleasesList: list }: LatestReleases): void {
  bus.bind(latestReleases.list, () => list.fetch());
  bus.bind(latestReleases.refresh, () => list.fetch());
}
