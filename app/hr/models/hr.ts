import type { EventBus } from '../../context/bus';
import { Bookings } from '../bookings/models/bookings';
import { PersonalDetails } from '../personal_details/models/personal_details';
import { Placements } from '../placements/models/placements';

/** The employee's corner of the company. */
export class HR {
  readonly bookings: Bookings;
  readonly personalDetails: PersonalDetails;
  readonly placements: Placements;

  constructor(bus: EventBus) {
    this.bookings = new Bookings(bus);
    this.personalDetails = new PersonalDetails(bus);
    this.placements = new Placements(bus);
  }

  getState() {
    return {
      bookings: this.bookings.getState(),
      personalDetails: this.personalDetails.getState(),
      placements: this.placements.getState(),
    };
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.bookings.reset();
    this.personalDetails.reset();
    this.placements.reset();
  }
}
