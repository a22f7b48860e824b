/*
 * Measures the inner width of the element that gets the `ref`, once before the first paint and
 * again whenever its size changes; until then, or without an element, it is 0.
 */
import { useLayoutEffect, useRef, useState } from 'preact/hooks';

/** The width of the element that gets the `ref`, in pixels. */
export function useContainerWidth<Container extends HTMLElement>() {
  const ref = useRef<Container>(null);
  const [containerWidth, setWidth] = useState(0);
  useLayoutEffect(() => {
    const container = ref.current;
    if (!container) return;
    const measure = () => setWidth(container.clientWidth);
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(container);
    return () => observer.disconnect();
  }, []);
  return { ref, containerWidth };
}
