import { type ComponentChildren, createContext } from 'preact';
import { useContext, useEffect, useRef, useState } from 'preact/hooks';
import type { Place } from '../../context/events/arguments';

/** Where maps start while nobody knows where the device is. Nothing is marked there. */
const DEFAULT_CENTRE: Place = { lat: 13.082, lng: 80.27 };

const BoardContext = createContext<google.maps.Map | null>(null);

/** The map around a component that puts something on it. */
export function useMap(): google.maps.Map {
  const map = useContext(BoardContext);
  if (!map) throw new Error('This belongs on a map');
  return map;
}

interface Props {
  /** The map moves there as soon as it is known, and to each new one. */
  centre: Place | null;
  zoom: number;
  zoomControl?: boolean;
  onTap?: (place: Place) => void;
  /** Markers and lines. */
  children?: ComponentChildren;
}

/** A map that fills the block around it. */
export function MapBoard({ centre, zoom, zoomControl = true, onTap, children }: Props) {
  const center = centre ?? DEFAULT_CENTRE;
  const block = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<google.maps.Map | null>(null);
  const takeTap = useRef(onTap);
  takeTap.current = onTap;
  useEffect(() => {
    if (!block.current) return;
    const options = { center, zoom, zoomControl, streetViewControl: false };
    const board = new google.maps.Map(block.current, options);
    board.addListener('click', ({ latLng }: google.maps.MapMouseEvent) => {
      if (latLng) takeTap.current?.({ lat: latLng.lat(), lng: latLng.lng() });
    });
    setMap(board);
  }, []);
  useEffect(() => map?.setCenter(center), [map, center]);
  return (
    <>
      <div ref={block} class="map" />
      {map && <BoardContext.Provider value={map}>{children}</BoardContext.Provider>}
    </>
  );
}
