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

/** A marker on the map around it. It falls only once: moved, it is drawn again where it is now. */
export function Pin({ place: { lat, lng }, title, icon, drops = false, onMove }: Props) {
  const map = useMap();
  const isPlaced = useRef(false);
  useEffect(() => {
    const marker = new google.maps.Marker({
      map,
      position: { lat, lng },
      title,
      icon,
      draggable: Boolean(onMove),
      animation: drops && !isPlaced.current ? google.maps.Animation?.DROP : null,
    });
    isPlaced.current = true;
    marker.addListener('dragend', ({ latLng }: google.maps.MapMouseEvent) => {
      if (latLng) onMove?.({ lat: latLng.lat(), lng: latLng.lng() });
    });
    return () => marker.setMap(null);
  }, [map, lat, lng]);
  return null;
}
