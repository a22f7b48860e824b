import { useEffect, useRef } from 'preact/hooks';

/** Calls back each time the network is there again, for as long as somebody waits for it. */
export function useNetworkReturn(callback: () => void, isAwaited = true): void {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => {
    if (!isAwaited) return;
    const tell = () => latest.current();
    window.addEventListener('online', tell);
    return () => window.removeEventListener('online', tell);
  }, [isAwaited]);
}
