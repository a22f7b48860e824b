import type { SummaryCard } from '../../../context/events/arguments';
import { FeatureModel } from '../../../context/feature_model';

export interface BookingsState {
  /** The user's requests in groups, each with how many there are. */
  readonly cards: readonly SummaryCard[];
  /** The card whose list is shown. */
  readonly selectedCard: SummaryCard | null;
}

const NOTHING_BOOKED: BookingsState = { cards: [], selectedCard: null };

/** Journeys and rooms that employees ask for. */
export class Bookings extends FeatureModel<BookingsState> {
  protected state = NOTHING_BOOKED;

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.replace(NOTHING_BOOKED);
  }
}
