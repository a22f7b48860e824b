/*
 * Shows the requests behind the selected card, with paging and reloading left to RowList through
 * the events it is given. The card comes from useRecordOfPage, which can select an earlier one
 * again through the bus. Without a card, the empty note also offers the way to the cards.
 */
import { Luggage } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { RowList } from '../../../lib/views/row_list';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import { useVisit } from '../../../lib/views/visit';
import type { BookingsListState } from '../models/bookings_list';
import { BookingView } from './booking_view';
import { WayToCards } from './way_to_cards';

const { bookings } = events.hr;

/** The requests behind a card. */
export function Bookings({ list }: { list: BookingsListState['expel'] }) {
  const card = useRecordOfPage({ subject: list.selectedCard }, (before) =>
    BUS.trigger(bookings.selectedCard, before),
  );
  // Keep this below the hook for the card: BookingsList.fetch asks for nothing while none is
  // selected.
  useVisit(() => BUS.trigger(bookings.list));
  const empty = (
    <>
      No Booking requests yet!
      {!card && <WayToCards />}
    </>
  );
  return (
    <main class="page fill">
      <RowList
        list={list}
        rows={card ? list.bookings : []}
        nextPage={bookings.listMore}
        reload={bookings.list}
        icon={Luggage}
        empty={empty}
      >
        {(request) => <BookingView key={request.id} request={request} />}
      </RowList>
    </main>
  );
}
