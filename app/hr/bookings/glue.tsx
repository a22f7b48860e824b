/*
 * Chooses the screen for the part of the address after "/hr/bookings" and adds it to the
 * components it was given. Each screen gets only its own part of the bookings state, apart from
 * the form, which takes `masterStore` as well.
 */
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import type { PageFunction } from '../../page_function';
import { BookingDetail } from './views/booking_detail';
import { BookingForm } from './views/booking_form';
import { Bookings } from './views/bookings';
import { BookingsHeader, RequestsCard } from './views/requests_card';

/** The screens under "/hr/bookings". */
export const renderBookingsPage: PageFunction<'hr'> = (components, { options, hr, masterStore }) => {
  const { cards, items, detail, action } = hr.bookings;
  if (options.subAction === 'request') {
    return [...components, <BookingForm key="form" action={action} masterStore={masterStore} />];
  }
  if (options.subAction === 'showMore') return [...components, <BookingDetail key="detail" {...detail} />];
  if (options.subAction === 'list') {
    // The title is the summary of the selected card, and undefined while none is selected.
    return [
      ...components,
      <LatestReleasesHeader key="list-bar" title={items.selectedCard?.summary} />,
      <Bookings key="list" list={items} />,
    ];
  }
  // Also the screen for a missing or unknown `subAction`, so an odd address ends at the cards.
  return [...components, <BookingsHeader key="cards-bar" />, <RequestsCard key="cards" {...cards} />];
};
