import { MapPin, MapPinOff } from 'lucide-preact';
import type { Place } from '../../context/events/arguments';
import type { MappedCustomer } from '../../context/events/list_on_maps';
import { EmptyState } from '../../lib/views/empty_state';
import { openInBrowser } from '../../platform/browser';
import type { EditedLocation } from '../models/list_on_maps';
import { placeOf } from '../models/place';

/** Stands in place of a map that can't be drawn: the customers, each leading to the phone's own map app. */
export function WithoutMap({ customers }: { customers: readonly MappedCustomer[] }) {
  const isAnyLocated = customers.some(({ location }) => placeOf(location));
  return (
    <>
      <p class="note pending map-missing" role="alert">
        The map could not be loaded.
        {isAnyLocated && ' Tap a customer to open the map app of your phone.'}
      </p>
      <ul>
        {customers.map((customer) => (
          <CustomerPlace key={customer.cust_id} customer={customer} />
        ))}
      </ul>
      {customers.length === 0 && <EmptyState icon={MapPin}>No location to show</EmptyState>}
    </>
  );
}

/** A customer of unknown location is listed all the same, with nowhere to lead. */
function CustomerPlace({ customer }: { customer: MappedCustomer }) {
  const place = placeOf(customer.location);
  return (
    <li class="row">
      <span class="row-icon">{place ? <MapPin /> : <MapPinOff />}</span>
      <button type="button" class="row-text" disabled={!place} onClick={() => place && openInMapApp(place)}>
        <span class="row-title caps">{customer.cust_name}</span>
        {customer.cust_location && <span class="row-line">{customer.cust_location}</span>}
        {!place && <span class="row-line">Location not known</span>}
      </button>
    </li>
  );
}

/** Phones hand this address to their map app, which offers the way there. */
const openInMapApp = ({ lat, lng }: Place) =>
  openInBrowser(`https://www.google.com/maps/dir/?api=1&destination=${lat},${lng}`);

/** The customer whose location is held, once it has been loaded. */
export function editedCustomer(edit: EditedLocation): MappedCustomer[] {
  const { customerId, customerName, location, loading } = edit;
  return customerId && !loading
    ? [{ cust_id: customerId, cust_name: customerName || customerId, location }]
    : [];
}
