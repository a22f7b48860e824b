/*
 * Draws one row of the list of requests, or two joined rows when a journey back comes with it.
 * Each half is a request in its own right, so a click opens the details by the id of that half.
 * The row is memoised on the request object, so a change shows only if it arrives as a new object.
 */
import { ArrowUpDown } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { formattedDate } from '../../../lib/dates';
import { isEmpty } from '../../../lib/values';
import { useArrival } from '../../../lib/views/arrival';
import { classes } from '../../../lib/views/classes';
import type { BookingRequest as Request } from '../models/bookings_list';
import './bookings.css';

/** A request, and under it the journey back if there is one. */
export const BookingView = memo(({ request }: { request: Request }) => {
  const { return_request: back } = request;
  // The journey back may also be an empty array, which is truthy, so the test for a missing value
  // alone would draw a blank lower half.
  if (!back || isEmpty(back)) {
    return (
      <li>
        <BookingRequest request={request} />
      </li>
    );
  }
  return (
    <li class="return-trip">
      <BookingRequest request={request} half="upper" />
      <BookingRequest request={back as Request} half="lower" />
    </li>
  );
});

interface Props {
  request: Request;
  /** Which part of a return trip it is. */
  half?: 'upper' | 'lower';
}

/**
 * The picture depends on TRAVEL alone: a type that is neither of these gets the hotel, but no line
 * for a journey date or a stay.
 */
const TRAVEL = 'ticket_booking';
const LODGING = 'room_booking';

/**
 * The halves of a return trip share one heading: the upper shows the tag and the lower the time of
 * the request. A single request has no half and shows both.
 */
function BookingRequest({ request, half }: Props) {
  const { id, type, place, mode_of_travel: modes, members, requested_by, requested_datetime } = request;
  return (
    <div class={classes('row booking', half, useArrival())}>
      <img
        class="booking-picture"
        src={type === TRAVEL ? './images/travel.svg' : './images/hotel.svg'}
        alt=""
      />
      <button type="button" class="row-text" onClick={() => open(id)}>
        <span class="row-split">
          {half !== 'lower' && <BookingTag type={type} />}
          {half !== 'upper' && (
            <time class="row-date">{formattedDate(requested_datetime, 'DD/MM/YY, hh:mm a')}</time>
          )}
        </span>
        <span class="row-title">{place}</span>
        {Array.isArray(modes) && modes.length > 0 && <span class="row-line caps">{modes.join('/ ')}</span>}
        {type === TRAVEL && (
          <span class="row-line">Journey Date: {formattedDate(request.journey_date, 'DD/MM/YY')}</span>
        )}
        {type === LODGING && <span class="row-line">{request.checkin_out}</span>}
        <span class="row-line">Members: {members}</span>
        <span class="row-line caps">{requested_by}</span>
      </button>
      {half === 'upper' && <ArrowUpDown class="return-mark" />}
    </div>
  );
}

/**
 * A missing type is tagged "unkwn". A type that is present but unfamiliar makes the text false,
 * and so gets no tag.
 */
function BookingTag({ type }: Pick<Request, 'type'>) {
  if (type === TRAVEL) return <span class="tag pending">TRAVEL</span>;
  const text = type === LODGING ? 'LODGING' : !type && 'unkwn';
  return text ? <span class="tag neutral">{text}</span> : null;
}

/**
 * The address of the page carries no id, so the request has to be asked for through the bus as
 * well. Within this module the name hides the browser's global open.
 */
function open(requestId: string): void {
  BUS.trigger(events.hr.bookings.getDetails, requestId);
  BUS.trigger(events.ui.route, '/hr/bookings/showMore');
}
