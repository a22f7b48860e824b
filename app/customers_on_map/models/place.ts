import type { Place } from '../../context/events/arguments';
import type { ServerLocation } from '../../context/events/list_on_maps';

/** The point in numbers, or null when the server sent none that a map could show. */
export function placeOf(location: ServerLocation | null | undefined): Place | null {
  const { lat, lng } = location ?? {};
  if (!lat || !lng) return null;
  const place = { lat: Number(lat), lng: Number(lng) };
  return Number.isFinite(place.lat) && Number.isFinite(place.lng) ? place : null;
}
