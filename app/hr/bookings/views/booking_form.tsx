/*
 * Connects the general form page to the booking events and to the form state that the action model
 * keeps in its digest. Opening a form again sends its purpose and id through addNew, and beginning
 * afresh sends only the purpose of a new request. Saving triggers takeAction, where the model may
 * first ask about a booking without the user.
 */
import { Luggage } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormPage } from '../../../lib/views/form_page';
import { NoRecord } from '../../../lib/views/no_record';
import type { MasterLists } from '../../../master/master_lists';
import { type BookingActionState, NEW_REQUEST } from '../models/booking_action';

const { bookings } = events.hr;

interface Props {
  action: BookingActionState;
  masterStore: MasterLists;
}

const NEW_TITLE = 'Booking Request';
/**
 * A purpose without an entry is shown as it is: "reschedule" has none, so the word itself becomes
 * the title, in a span of class "caps".
 */
const TITLES: Readonly<Record<string, string>> = {
  [NEW_REQUEST]: NEW_TITLE,
  request_to_cancel: 'Request To Cancel',
};

/** The page on which a journey or a stay is asked for, or a step is taken on a request. */
export const BookingForm = ({ action: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ purpose }) => TITLES[purpose] ?? <span class="caps">{purpose}</span>}
    form={digest}
    open={({ purpose, id }) => BUS.trigger(bookings.addNew, purpose, id ?? undefined)}
    begin={() => BUS.trigger(bookings.addNew, NEW_REQUEST)}
    nothing={
      <NoRecord
        title={NEW_TITLE}
        icon={Luggage}
        missing="request"
        listAddress="/hr/bookings"
        wayOut="Show the bookings"
      />
    }
    save={() => BUS.trigger(bookings.takeAction)}
    eventRoot={bookings}
    masterStore={masterStore}
  />
);
