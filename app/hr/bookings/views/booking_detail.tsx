/*
 * Draws the page of one request from the state of the detail model. The bar offers the next steps
 * that the record names, and each opens the form with the action as its purpose and the record's
 * id. Below come the cards of the record, a note with a retry after a failure, or an empty note
 * when there is nothing to show. The way to the cards is added to the empty note only while no
 * request id is known.
 */
import {
  Ban,
  CalendarCheck,
  CalendarClock,
  CalendarX,
  type LucideIcon,
  Luggage,
  ReceiptIndianRupee,
} from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { BackIcon, Bar, BarTitle } from '../../../lib/views/bar';
import { EmptyState } from '../../../lib/views/empty_state';
import { Loader } from '../../../lib/views/loader';
import { MenuItem, PopupMenu } from '../../../lib/views/popup_menu';
import { RetryNote } from '../../../lib/views/retry_note';
import { useRecordOfPage } from '../../../lib/views/use_record_of_page';
import type { BookingDetailState } from '../models/booking_detail';
import { BookingRecordCards } from './booking_record_cards';
import { openForm } from './open_form';
import { WayToCards } from './way_to_cards';

/**
 * The first part of an entry must match the word in next_possible_actions exactly, since it is
 * compared with that and then handed to the form as its purpose.
 */
const NEXT_STEPS: readonly (readonly [action: string, text: string, icon: LucideIcon])[] = [
  ['cancel', 'Cancel', Ban],
  ['reschedule', 'Reschedule', CalendarClock],
  ['request_to_cancel', 'Request to Cancel', CalendarX],
  ['booked', 'Booked', CalendarCheck],
  ['expense_update', 'Expense Update', ReceiptIndianRupee],
];

/** One request: what has happened to it, what was asked for, for whom, and what can be done next. */
export function BookingDetail({ requestId, selectedBooking: booking, loading, failed }: BookingDetailState) {
  const actions = booking?.next_possible_actions;
  // The menu keeps the order of NEXT_STEPS and drops words that it lacks: ['booked', 'other',
  // 'cancel'] gives Cancel, then Booked. Without an array there are no steps, and so no menu.
  const steps = NEXT_STEPS.filter(([action]) => Array.isArray(actions) && actions.includes(action));
  const load = (id: string) => BUS.trigger(events.hr.bookings.getDetails, id);
  useRecordOfPage({ subject: requestId }, load);
  const retry = () => load(requestId ?? '');
  return (
    <>
      <Bar start={<BackIcon />}>
        <BarTitle>Details</BarTitle>
        {booking && steps.length > 0 && (
          <PopupMenu label="Next steps">
            {steps.map(([action, text, icon]) => (
              <MenuItem key={action} icon={icon} onClick={() => openForm(action, booking.id)}>
                {text}
              </MenuItem>
            ))}
          </PopupMenu>
        )}
      </Bar>
      <main class="page cards">
        {booking && <BookingRecordCards booking={booking} />}
        {failed && <RetryNote message={NOTHING} retry={retry} />}
        {!booking && !loading && !failed && (
          <EmptyState icon={Luggage}>
            {NOTHING}
            {!requestId && <WayToCards />}
          </EmptyState>
        )}
      </main>
      {loading && <Loader />}
    </>
  );
}

/**
 * Can stand below the component because it is read only when that renders, after the module has
 * loaded.
 */
const NOTHING = 'No Booking details available!';
