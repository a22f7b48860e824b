/*
 * Holds the one model of this feature and wraps its state as `list`, the name the view reads.
 */
import type { EventBus } from '../../context/bus';
import { LatestReleasesList } from './latest_releases_list';

export class LatestReleases {
  readonly latestReleasesList: LatestReleasesList;

  constructor(bus: EventBus) {
    this.latestReleasesList = new LatestReleasesList(bus);
  }

  getState() {
    return { list: this.latestReleasesList.getState() };
  }
}
