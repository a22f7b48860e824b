/*
 * Shows the driving route from the device to one customer. Opening the screen has the model load
 * the customer's location, while the device is asked for its position; once both are known, the
 * route is requested. From then on the line stays as it is and only the device's marker moves.
 */
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Place } from '../../context/events/arguments';
import type { EditedLocation, ListOnMapsState } from '../models/list_on_maps';
import { placeOf } from '../models/place';
import { DevicePin, LocateButton, useDevicePosition } from './device_position';
import { MapBoard, useMap } from './map_board';
import { MapPage } from './map_page';
import { Pin } from './pin';
import { editedCustomer, WithoutMap } from './without_map';

interface Props {
  listOnMaps: ListOnMapsState;
  customerId: string;
}

/** The way from where the device is to a customer. */
export function Directions({ listOnMaps: { edit }, customerId }: Props) {
  // The model skips the load when it already holds this customer.
  useEffect(() => BUS.trigger(events.listOnMaps.initForEdit, customerId), [customerId]);
  return (
    <MapPage loading={edit.loading} withoutMap={<WithoutMap customers={editedCustomer(edit)} />}>
      <Board edit={edit} />
    </MapPage>
  );
}

/** Milliseconds after which the marker on a route follows the device. */
const REFRESH = 10_000;

function Board({ edit }: { edit: EditedLocation }) {
  const device = useDevicePosition();
  const { position, start, refresh } = device;
  const [route, setRoute] = useState<google.maps.DirectionsResult | null>(null);
  const destination = placeOf(edit.location);
  // Runs again with each new position or edit until there is a route, so a failed request gets
  // another try when the device is located again. The destination is a new object on every draw
  // and would restart the effect each time, which is why the edit is listed instead. The returned
  // function drops a request that has been overtaken.
  useEffect(() => {
    if (!route && start && destination) return findRoute(start, destination, setRoute);
  }, [position, edit]);
  // Starts asking for the position every 10 seconds once a route is there, and stops when the
  // screen closes. The route itself is not requested again.
  useEffect(() => {
    if (!route) return;
    const timer = setInterval(refresh, REFRESH);
    return () => clearInterval(timer);
  }, [route]);
  // The map is centred on the first position, not the latest, so the refreshes don't pull it away
  // from where the user has moved it.
  return (
    <>
      <MapBoard centre={start} zoom={11}>
        {route && <RouteLine route={route} />}
        {route && <DevicePin place={position} />}
        {!route && destination && <Pin place={destination} title="Customer" />}
        {!route && start && <Pin place={start} title="Start" />}
      </MapBoard>
      <LocateButton {...device} />
    </>
  );
}

/** Asks for a driving route. The returned call drops the answer. */
function findRoute(
  origin: Place,
  destination: Place,
  found: (route: google.maps.DirectionsResult) => void,
): () => void {
  // The request can't be called back, so this flag keeps a late answer from setting a route on a
  // closed screen or for an old destination.
  let isWanted = true;
  const service = new google.maps.DirectionsService();
  const answer = service.route({ origin, destination, travelMode: 'DRIVING' }, (route, status) => {
    if (!isWanted) return;
    if (status === 'OK' && route) found(route);
    else console.warn('error fetching directions ', route);
  });
  // The service tells of a failure here as well.
  Promise.resolve(answer).catch(() => {});
  return () => {
    isWanted = false;
  };
}

/** Draws a route without moving the map. */
function RouteLine({ route }: { route: google.maps.DirectionsResult }) {
  const map = useMap();
  // A new route gets a new renderer, and the old one is taken off the map first; otherwise both
  // lines would stay visible.
  useEffect(() => {
    const line = new google.maps.DirectionsRenderer({ map, directions: route, preserveViewport: true });
    return () => line.setMap(null);
  }, [map, route]);
  return null;
}
