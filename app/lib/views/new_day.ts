import { useEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';

/** Calls back when the user comes back to the page on another day, for what it shows of the day. */
export function useNewDay(callback: () => void): void {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => {
    const tell = () => latest.current();
    BUS.bind(events.models.day_changed, tell);
    return () => BUS.unbind(events.models.day_changed, tell);
  }, []);
}
