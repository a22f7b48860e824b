import { useEffect, useRef } from 'preact/hooks';
import type { Place } from '../../context/events/arguments';
import { useMap } from './map_board';

interface Props {
  place: Place;
  title: string;
  /** The address of a picture, where it isn't the map's own marker. */
  icon?: string;
  /** Whether it falls into its place. */
  drops?: boolean;
  /** Makes it possible to drag it, and gets the place to which it was dragged. */
  onMove?: (place: Place) => void;
}

/** A marker on the map around it. */
export function Pin({ place: { lat, lng }, title, icon, drops = false, onMove }: Props) {
  const map = useMap();
  const marker = useRef<google.maps.Marker | null>(null);
  useEffect(() => {
    const pin = new google.maps.Marker({
      map,
      position: { lat, lng },
      title,
      icon,
      draggable: Boolean(onMove),
      animation: drops ? google.maps.Animation?.DROP : null,
    });
    pin.addListener('dragend', ({ latLng }: google.maps.MapMouseEvent) => {
      if (latLng) onMove?.({ lat: latLng.lat(), lng: latLng.lng() });
    });
    marker.current = pin;
    return () => pin.setMap(null);
  }, [map]);
  useEffect(() => marker.current?.setPosition({ lat, lng }), [lat, lng]);
  return null;
}
