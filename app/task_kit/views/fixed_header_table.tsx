import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import './task_kit.css';

interface Props {
  /** The cells of the head row, and the rows of the body. */
  headers: ComponentChildren;
  content: ComponentChildren;
  /** The table scrolls in a box that reaches down to the end of the screen, and its head stays in view. */
  showFixedTable?: boolean;
}

/** Pixels that the box keeps where the screen ends before it. */
const LOWEST = 200;

const TOUCHES = ['touchstart', 'touchmove', 'touchend'] as const;

/** A table that may be wider than the screen. */
export function FixedHeaderTable({ headers, content, showFixedTable = true }: Props) {
  const box = useRef<HTMLDivElement>(null);
  const [height, setHeight] = useState(LOWEST);

  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    setHeight(Math.max(LOWEST, window.innerHeight - element.getBoundingClientRect().top));
    // A swipe that moves the table must not turn the page around it.
    const keep = (touch: Event) => touch.stopPropagation();
    for (const touch of TOUCHES) element.addEventListener(touch, keep, { passive: true });
    return () => {
      for (const touch of TOUCHES) element.removeEventListener(touch, keep);
    };
  }, []);

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
    <div class="table-box" ref={box} style={showFixedTable ? { height } : undefined} tabIndex={0}>
      <table class="table">
        <thead>
          <tr>{headers}</tr>
        </thead>
        <tbody>{content}</tbody>
      </table>
    </div>
  );
}
