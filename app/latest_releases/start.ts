/*
 * Builds the feature's model and binds its listeners to the same bus.
 */
import type { EventBus } from '../context/bus';
import { LatestReleasesListeners } from './listeners';
import { LatestReleases } from './models/latest_releases';

export function start(bus: EventBus): LatestReleases {
  const model = new LatestReleases(bus);
  LatestReleasesListeners(bus, model);
  return model;
}
