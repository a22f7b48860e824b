/*
 * Asks for the detailed list when it appears and draws an article for each item, with a loader
 * above while the request is under way.
 */
import { ChevronsRight } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Loader } from '../../lib/views/loader';
import { openInBrowser } from '../../platform/browser';
import type { GstInfo, GstNewsState } from '../models/gst_news';

/** The list behind a card. */
export const Info = memo(({ list, loading }: Pick<GstNewsState, 'list' | 'loading'>) => {
  // Sent once for each mount and without naming a card, so the card must have been selected
  // before.
  useEffect(() => BUS.trigger(events.gst.detailedPage), []);
  return (
    <>
      {loading && <Loader />}
      <main class="page cards">
        {list.map((item) => (
          <InfoItem key={item.id} item={item} />
        ))}
      </main>
    </>
  );
});

/**
 * Without a link there is no "Read more..." button. With one, the link opens through
 * `openInBrowser`, not as a page of the app.
 */
const InfoItem = ({ item: { title, description, highlight, link } }: { item: GstInfo }) => (
  <article class="card card-body card-lead">
    <h2>{title}</h2>
    <p class={highlight ? 'gst-highlight' : undefined}>{description}</p>
    {link && (
      <button type="button" class="more" onClick={() => openInBrowser(link)}>
        Read more...
        <ChevronsRight />
      </button>
    )}
  </article>
);
