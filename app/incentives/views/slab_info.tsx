/*
 * Fetches the slabs when the page opens and shows the first few as a carousel of cards with a dot
 * for each. The carousel's scroll position is the source of truth: a tap on a dot only scrolls the
 * row, and the scrolling then moves the active dot. So a swipe and a tap take the same path.
 */
import { Medal } from 'lucide-preact';
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { EmptyState } from '../../lib/views/empty_state';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { Loader } from '../../lib/views/loader';
import type { IncentiveDashboardState } from '../models/incentive_dashboard';
import type { IncentiveSlab } from '../models/incentive_records';

/** As many slabs as there are colours for cards. */
const SHOWN = 4;

/**
 * Kept outside the component because both the opening of the page and the retry after a failure
 * use it.
 */
const load = () => BUS.trigger(events.incentives.fetchSlabInfo);

/** The slabs of the incentive scheme, and what each pays. */
export function SlabInfo({ details }: { details: IncentiveDashboardState }) {
  // These flags are not exclusive. Slabs that are already there stay visible while a new request
  // runs or after it has failed, and the text for an empty list waits until loading is over.
  const { slabInfo, loading, failed } = details;
  useEffect(load, []);
  return (
    <>
      <LatestReleasesHeader title="Slab Details" />
      <main class="page carousel-page">
        {failed && <FiguresFailed load={load} />}
        {slabInfo.length > 0 && <Carousel slabs={slabInfo.slice(0, SHOWN)} />}
        {slabInfo.length === 0 && !loading && <EmptyState icon={Medal}>No slab details yet!</EmptyState>}
      </main>
      {loading && <Loader />}
    </>
  );
}

/** One card in the middle, which a swipe or a tap on a dot changes. */
function Carousel({ slabs }: { slabs: readonly IncentiveSlab[] }) {
  const row = useRef<HTMLUListElement>(null);
  const [shown, setShown] = useState(0);
  // Turns the scroll position into the place of a card. With 4 slabs, a scrollWidth of 1300 and a
  // clientWidth of 400, the way is 900; at a scrollLeft of 600 that gives 600 / 900 * 3 = 2, the
  // third card. If nothing can be scrolled, the way is 0 and the first card counts as shown, which
  // avoids a division by zero.
  const findShown = () => {
    const { scrollLeft = 0, scrollWidth = 0, clientWidth = 0 } = row.current ?? {};
    const way = scrollWidth - clientWidth;
    setShown(way > 0 ? Math.round((scrollLeft / way) * (slabs.length - 1)) : 0);
  };
  // The place of a dot is used as the index of a list element, so the row may hold nothing but the
  // slabs, in the order of the dots.
  const show = (place: number) =>
    row.current?.children[place]?.scrollIntoView({ behavior: 'smooth', inline: 'center', block: 'nearest' });
  return (
    <>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it */}
      <ul class="carousel" tabIndex={0} aria-label="Slabs" ref={row} onScroll={findShown}>
        {slabs.map((slab) => (
          <SlabDetails key={slab.id} slab={slab} />
        ))}
      </ul>
      <div class="dots">
        {slabs.map(({ id, label }, place) => (
          <button
            key={id}
            type="button"
            class={place === shown ? 'dot active' : 'dot'}
            aria-label={label}
            aria-current={place === shown}
            onClick={() => show(place)}
          />
        ))}
      </div>
    </>
  );
}

const SlabDetails = ({
  slab: { id, label, slab_range, incentive_perc, amt_range },
}: {
  slab: IncentiveSlab;
}) => (
  <li class="slab-card">
    <h2 class="caps">{label}</h2>
    <img class="slab-picture" src={`./images/${encodeURIComponent(id)}.svg`} alt="" />
    <p>
      Range<b>{slab_range}</b>
    </p>
    <div class="side-by-side">
      <p>
        Incentive<b>{incentive_perc}</b>
      </p>
      <p>
        Amount<b>{amt_range}</b>
      </p>
    </div>
  </li>
);
