import { LocateFixed } from 'lucide-preact';
import { useEffect, useRef, useState } from 'preact/hooks';
import type { Place } from '../../context/events/arguments';
import { getCurrentPosition } from '../../lib/position';
import { classes } from '../../lib/views/classes';
import { ARROW } from './marker_icons';
import { Pin } from './pin';

/** Milliseconds that the map gets to be drawn before the device is asked. */
const DRAWING_TIME = 200;

export interface DevicePosition {
  /** The last one that the device gave. */
  position: Place | null;
  /** The first one. */
  start: Place | null;
  /** The user waits for a position. */
  locating: boolean;
  /** Asks on behalf of the user. */
  locate: () => void;
  refresh: () => void;
}

/** Where the device is, from when the screen opens on. */
export function useDevicePosition(): DevicePosition {
  const [position, setPosition] = useState<Place | null>(null);
  const [start, setStart] = useState<Place | null>(null);
  const [locating, setLocating] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const isAsking = useRef(false);
  const [screen] = useState(() => new AbortController());

  const end = () => {
    isAsking.current = false;
    setLocating(false);
  };
  const found = (place: Place) => {
    setPosition(place);
    setStart((first) => first ?? place);
    end();
  };
  const refresh = () => {
    // A device that can't tell is asked again once the user has read that.
    if (isAsking.current) return;
    isAsking.current = true;
    getCurrentPosition(found, end, screen.signal);
  };
  const refreshSoon = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(refresh, DRAWING_TIME);
  };
  const locate = () => {
    setLocating(true);
    refreshSoon();
  };
  useEffect(() => {
    refreshSoon();
    return () => {
      clearTimeout(timer.current);
      screen.abort();
    };
  }, []);
  return { position, start, locating, locate, refresh };
}

export const LocateButton = ({ locating, locate }: DevicePosition) => (
  <button
    type="button"
    class={classes('map-locate', locating && 'locating')}
    aria-label="Current location"
    aria-busy={locating}
    onClick={locate}
  >
    <LocateFixed />
  </button>
);

export const DevicePin = ({ place, drops }: { place: Place | null; drops?: boolean }) =>
  place && <Pin place={place} title="You are here" icon={ARROW} drops={drops} />;
