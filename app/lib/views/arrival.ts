import { useEffect, useState } from 'preact/hooks';

/** Styles of a list row that slides in from the right, each a moment after it was first drawn. */
export function useArrival(): string {
  const [active, setActive] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setActive(true), Math.random() * 250);
    return () => clearTimeout(timer);
  }, []);
  return active ? 'arriving active' : 'arriving';
}
