import { MarkerClusterer, SuperClusterAlgorithm } from '@googlemaps/markerclusterer';
import { Navigation } from 'lucide-preact';
import { render } from 'preact';
import { useEffect } from 'preact/hooks';
import type { MappedCustomer } from '../../context/events/list_on_maps';
import { BarIcon } from '../../lib/views/bar_icon';
import { gotoUrl } from '../../routes';
import { placeOf } from '../models/place';
import { useMap } from './map_board';
import { clusterOf } from './marker_icons';

/** Puts every customer on the map whose place is known. Those close to each other share one marker. */
export function CustomerPins({ customers }: { customers: readonly MappedCustomer[] }) {
  const map = useMap();
  useEffect(() => {
    const pins = customers.flatMap((customer) => customerPin(map, customer) ?? []);
    const clusterer = cluster(
      map,
      pins.map(({ marker }) => marker),
    );
    return () => {
      clusterer?.setMap(null);
      for (const { marker, bubble } of pins) {
        marker.setMap(null);
        bubble.close();
      }
    };
  }, [map, customers]);
  return null;
}

/** A marker, and the bubble with the customer's name that a tap on it opens. */
function customerPin(map: google.maps.Map, customer: MappedCustomer) {
  const position = placeOf(customer.location);
  if (!position) return null;
  const marker = new google.maps.Marker({ map, position, title: customer.cust_name });
  const content = document.createElement('div');
  const bubble = new google.maps.InfoWindow({ content });
  marker.addListener('click', () => {
    render(<Bubble customer={customer} />, content);
    bubble.open(map, marker);
  });
  return { marker, bubble };
}

const Bubble = ({ customer: { cust_id, cust_name } }: { customer: MappedCustomer }) => (
  <p class="map-bubble">
    <b>{cust_name}</b>
    <BarIcon
      label={`Directions to ${cust_name}`}
      icon={Navigation}
      onClick={gotoUrl(`/maps/directions/${encodeURIComponent(cust_id)}`)}
    />
  </p>
);

/** Pixels between markers that share one. */
const GRID = 60;

/** A map service that can't group them shows every marker by itself. */
function cluster(map: google.maps.Map, markers: google.maps.Marker[]): MarkerClusterer | null {
  try {
    return new MarkerClusterer({
      map,
      markers,
      // The algorithm counts in tiles of 512 pixels unless it is told the map's own size.
      algorithm: new SuperClusterAlgorithm({ radius: GRID, extent: 256 }),
      renderer: {
        render: ({ count, position }) =>
          new google.maps.Marker({
            position,
            title: `${count} customers`,
            icon: { url: clusterOf(count), anchor: new google.maps.Point(24, 24) },
            zIndex: 1000 + count,
          }),
      },
    });
  } catch (error) {
    console.warn('Customers are not grouped on this map', error);
    return null;
  }
}
