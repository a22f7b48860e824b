import { useEffect, useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';

/** Calls back at each such event, for as long as the view is there. */
export function useBusEvent(event: EventName, callback: () => void): void {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => {
    const tell = () => latest.current();
    BUS.bind(event, tell);
    return () => BUS.unbind(event, tell);
  }, [event]);
}
