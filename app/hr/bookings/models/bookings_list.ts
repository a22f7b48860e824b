import { castDraft } from 'immer';
import type { SummaryCard } from '../../../context/events/arguments';
import { FeatureModel } from '../../../context/feature_model';
import { Deferrable } from '../../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../../mixins/growing_list';
import { Paginatable } from '../../../mixins/paginatable';

/** A journey or a stay that somebody has asked for. */
export interface BookingRequest {
  readonly id: string;
  /** "ticket_booking" for a journey, "room_booking" for a stay. */
  readonly type?: string | null;
  readonly place?: string | null;
  readonly mode_of_travel?: readonly string[] | null;
  readonly journey_date?: string | null;
  /** When the stay begins and ends, in words. */
  readonly checkin_out?: string | null;
  readonly members?: string | number | null;
  readonly requested_by?: string | null;
  readonly requested_datetime?: string | null;
  /** The journey back. */
  readonly return_request?: BookingRequest | readonly [] | null;
}

export interface BookingsListState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    bookings: readonly BookingRequest[] | null;
    /** The card whose requests are listed. */
    selectedCard: SummaryCard | null;
  };
}

const NO_CARD: BookingsListState = { expel: { ...NOTHING_LISTED, bookings: null, selectedCard: null } };

const Requests = Deferrable(FeatureModel<BookingsListState>);

/** The requests behind a card. */
export class BookingsList extends GrowingList(Paginatable(Requests), 'bookings') {
  protected state = NO_CARD;
  override readonly searchPath = '/vantro/bookings.php';
  protected override readonly rowsField = 'booking_list';

  /** Chooses the card whose requests are listed next. Those of the last one are gone at once. */
  updateSelectedCard(card: SummaryCard): void {
    this.dropRows(null);
    this.update(({ expel }) => {
      expel.selectedCard = castDraft(card);
    });
  }

  async fetch(): Promise<void> {
    const { selectedCard: card } = this.state.expel;
    if (card) await this.loadRows({ purpose: card.id }, card.id);
  }
}
