/*
 * Folds its content by a class and measures after the first layout whether something is cut off.
 * The button appears just in that case and switches the class.
 */
import { ChevronDown, ChevronUp } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';

/** Shows the first lines of its content, and offers the rest if there is any. */
export function Foldable({ children }: { children: ComponentChildren }) {
  const box = useRef<HTMLDivElement>(null);
  const [runsOver, setRunsOver] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  // Measures once, while the box is still folded, since unfolded both heights would agree. A
  // content of 120 pixels in a box of 60 gives a button, and equal heights give none.
  useLayoutEffect(() => {
    const { scrollHeight = 0, clientHeight = 0 } = box.current ?? {};
    setRunsOver(scrollHeight > clientHeight);
  }, []);
  return (
    <>
      <div class={isExpanded ? undefined : 'fold'} ref={box}>
        {children}
      </div>
      {runsOver && (
        <button
          type="button"
          class="more"
          aria-expanded={isExpanded}
          onClick={() => setExpanded(!isExpanded)}
        >
          {isExpanded ? 'SHOW LESS' : 'SHOW MORE'}
          {isExpanded ? <ChevronUp /> : <ChevronDown />}
        </button>
      )}
    </>
  );
}
