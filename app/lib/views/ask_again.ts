import { useEffect, useRef } from 'preact/hooks';

interface Failure {
  failed: boolean;
  /** The user can see that something is missing. Left out by what is loaded each time that it is drawn. */
  shown?: boolean;
  ask: () => void;
}

/** Asks again for what did not load, once the network is back or the user comes back to it. */
export function useAskAgain(failure: Failure): void {
  const { failed, shown } = failure;
  const latest = useRef(failure);
  latest.current = failure;
  useEffect(() => {
    if (shown && latest.current.failed) latest.current.ask();
  }, [shown]);
  useEffect(() => {
    if (!failed || shown === false) return;
    const ask = () => latest.current.ask();
    window.addEventListener('online', ask);
    return () => window.removeEventListener('online', ask);
  }, [failed, shown]);
}
