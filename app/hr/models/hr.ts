/*
 * Builds the four models behind the HR pages on one shared bus and joins their states into a
 * single one. The models don't refer to each other here.
 */
import type { EventBus } from '../../context/bus';
import { Bookings } from '../bookings/models/bookings';
import { PersonalDetails } from '../personal_details/models/personal_details';
import { Placements } from '../placements/models/placements';
import { Hub } from './hub';

/** The employee's corner of the company. */
export class HR {
  readonly hub: Hub;
  readonly bookings: Bookings;
  readonly personalDetails: PersonalDetails;
  readonly placements: Placements;

  constructor(bus: EventBus) {
    this.hub = new Hub(bus);
    this.bookings = new Bookings(bus);
    this.personalDetails = new PersonalDetails(bus);
    this.placements = new Placements(bus);
  }

  /**
   * The outer object is new at each call, so comparing two results by identity tells nothing about
   * a change.
   */
  getState() {
    return {
      hub: this.hub.getState(),
      bookings: this.bookings.getState(),
      personalDetails: this.personalDetails.getState(),
      placements: this.placements.getState(),
    };
  }
}
