import { type ComponentChildren, createContext } from 'preact';
import { useContext, useEffect, useRef, useState } from 'preact/hooks';
import type { Place } from '../../context/events/arguments';

const BoardContext = createContext<google.maps.Map | null>(null);

/** The map around a component that puts something on it. */
export function useMap(): google.maps.Map {
  const map = useContext(BoardContext);
  if (!map) throw new Error('This belongs on a map');
  return map;
}

interface Props {
  /** The map moves to each new one. */
  centre: Place;
  zoom: number;
  zoomControl?: boolean;
  onTap?: (place: Place) => void;
  /** Markers and lines. */
  children?: ComponentChildren;
}

/** A map that fills the block around it. */
export function MapBoard({ centre, zoom, zoomControl = true, onTap, children }: Props) {
  const block = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<google.maps.Map | null>(null);
  const takeTap = useRef(onTap);
  takeTap.current = onTap;
  useEffect(() => {
    if (!block.current) return;
    const options = { center: centre, zoom, zoomControl, streetViewControl: false };
    const board = new google.maps.Map(block.current, options);
    board.addListener('click', ({ latLng }: google.maps.MapMouseEvent) => {
      if (latLng) takeTap.current?.({ lat: latLng.lat(), lng: latLng.lng() });
    });
    setMap(board);
  }, []);
  useEffect(() => map?.setCenter(centre), [map, centre]);
  return (
    <>
      <div ref={block} class="map" />
      {map && <BoardContext.Provider value={map}>{children}</BoardContext.Provider>}
    </>
  );
}
