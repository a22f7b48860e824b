import { MapPin } from 'lucide-preact';
import type { Place } from '../../context/events/arguments';
import type { MappedCustomer } from '../../context/events/list_on_maps';
import { EmptyState } from '../../lib/views/empty_state';
import { openInBrowser } from '../../platform/browser';
import type { EditedLocation } from '../models/list_on_maps';
import { placeOf } from '../models/place';

/** Stands in place of a map that can't be drawn: the customers, each leading to the phone's own map app. */
export function WithoutMap({ customers }: { customers: readonly MappedCustomer[] }) {
  const located = customers.flatMap((customer) => {
    const place = placeOf(customer.location);
    return place ? { customer, place } : [];
  });
  return (
    <>
      <p class="note pending map-missing" role="alert">
        The map could not be loaded.
        {located.length > 0 && ' Tap a customer to open the map app of your phone.'}
      </p>
      <ul>
        {located.map(({ customer, place }) => (
          <CustomerPlace key={customer.cust_id} customer={customer} place={place} />
        ))}
      </ul>
      {located.length === 0 && <EmptyState icon={MapPin}>No location to show</EmptyState>}
    </>
  );
}

const CustomerPlace = ({ customer, place }: { customer: MappedCustomer; place: Place }) => (
  <li class="row">
    <span class="row-icon">
      <MapPin />
    </span>
    <button type="button" class="row-text" onClick={() => openInMapApp(place)}>
      <span class="row-title caps">{customer.cust_name}</span>
      {customer.cust_location && <span class="row-line">{customer.cust_location}</span>}
    </button>
  </li>
);

/** Phones hand this address to their map app, which offers the way there. */
const openInMapApp = ({ lat, lng }: Place) =>
  openInBrowser(`https://www.google.com/maps/dir/?api=1&destination=${lat},${lng}`);

/** The customer whose location is held, once it has been loaded. */
export function editedCustomer(edit: EditedLocation): MappedCustomer[] {
  const { customerId, customerName, location, loading } = edit;
  return customerId && !loading ? [{ cust_id: customerId, cust_name: customerName, location }] : [];
}
