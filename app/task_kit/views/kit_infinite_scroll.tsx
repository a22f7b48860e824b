import type { ComponentProps } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { InfiniteScroll } from '../../lib/views/infinite_scroll';

interface Props extends ComponentProps<typeof InfiniteScroll> {
  /** Gets how far the list is scrolled, in pixels. */
  reportScrollsAs?: EventName<[offset: number]>;
  /** How far it is scrolled when it is first drawn, or as soon as it has that many rows. */
  scrolledTo?: number;
}

/** Shorter moves aren't worth a report. */
const SHORT = 10;

/**
 * The app's infinite scroll for lists that come back where the user left them. Each list that takes the place of
 * another one needs a `key` of its own.
 */
export function KitInfiniteScroll({ reportScrollsAs, scrolledTo = 0, ...list }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const noted = useRef(0);
  const isInPlace = useRef(scrolledTo === 0);

  useLayoutEffect(() => {
    const block = frame.current?.firstElementChild;
    if (!block || isInPlace.current) return;
    block.scrollTop = scrolledTo;
    noted.current = block.scrollTop;
    isInPlace.current = Math.abs(scrolledTo - noted.current) < SHORT;
  });

  const report = (offset: number) => {
    if (Math.abs(offset - noted.current) < SHORT) return;
    noted.current = offset;
    isInPlace.current = true;
    if (reportScrollsAs) BUS.trigger(reportScrollsAs, offset);
  };
  return (
    <div
      class="fill"
      ref={frame}
      onScrollCapture={() => report(frame.current?.firstElementChild?.scrollTop ?? 0)}
    >
      <InfiniteScroll {...list} />
    </div>
  );
}
