import type { SummaryCard } from '../../../context/events/arguments';
import { FeatureModel } from '../../../context/feature_model';
import type { KnownPerson } from '../../../lib/forms/passengers/passengers';
import { isDropped } from '../../../lib/outcome';
import { isEmpty, recordsIn } from '../../../lib/values';
import { Deferrable } from '../../../mixins/deferrable';

export interface BookingCardsState {
  /** The user's requests in groups, each with how many there are. Null until they have been asked for. */
  readonly cards: readonly SummaryCard[] | null;
  /** The user as a passenger; null while the server hasn't told. */
  readonly selfDetails: KnownPerson | null;
  readonly loading: boolean;
  /** The last answer didn't come. */
  readonly failed: boolean;
}

const NOTHING_KNOWN: BookingCardsState = { cards: null, selfDetails: null, loading: false, failed: false };

/** The cards that lead to the user's requests, and with them the user's own details. */
export class BookingCards extends Deferrable(FeatureModel<BookingCardsState>) {
  protected state = NOTHING_KNOWN;
  override readonly path = '/vantro/bookings.php';

  async getBookings(): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.get<unknown>({ purpose: 'cards' });
    if (isDropped(answer)) return;
    if (!answer.ok) return this.set({ loading: false, failed: true });
    const { items, self_details: self } = Object(answer.value);
    const selfDetails = isEmpty(self) ? null : (recordsIn<KnownPerson>([self])[0] ?? null);
    this.set({ cards: recordsIn(items), selfDetails, loading: false });
  }
}
