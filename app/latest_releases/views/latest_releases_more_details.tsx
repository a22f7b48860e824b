/*
 * Shows the releases of one product as rows with version, date, type and a link to the notes. The
 * rows keep the order of the data. The address of the notes passes through safeAddress first, and
 * a link that is tapped opens in the browser outside the app.
 */
import { ExternalLink, Rocket } from 'lucide-preact';
import { formattedDate } from '../../lib/dates';
import { safeAddress } from '../../lib/safe_link';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { openInBrowser } from '../../platform/browser';
import type { ProductReleases, Release } from '../models/latest_releases_list';

/** Every release of a product, the latest first. */
export const LatestReleasesMoreDetails = ({ data }: { data: ProductReleases }) => (
  <>
    <LatestReleasesHeader title={data.product_name ?? ''} />
    <main class="page" {...useMenuSwipe()}>
      {data.releases.length === 0 && <EmptyState icon={Rocket}>No releases yet</EmptyState>}
      <ul>
        {data.releases.map((release, place) => (
          <ReleaseRow key={place} release={release} />
        ))}
      </ul>
    </main>
  </>
);

const ReleaseRow = ({ release }: { release: Release }) => (
  <li class="row">
    <div class="row-text">
      <p class="row-split">
        <span class="row-title">{release.version}</span>
        <time class="row-date">{formattedDate(release.released_date)}</time>
      </p>
      <p class="row-line">Type: {release.type}</p>
      <ReleaseNotes address={safeAddress(release.release_notes_url)} />
    </div>
  </li>
);

/**
 * Without an address there is no link at all, so a release that has no notes ends with its type.
 */
function ReleaseNotes({ address }: { address: string | undefined }) {
  if (!address) return null;
  const openOutside = (event: Event) => {
    // Otherwise the app's own window would follow the `href` as well and leave the app.
    event.preventDefault();
    openInBrowser(address);
  };
  return (
    <a class="more" href={address} onClick={openOutside}>
      RELEASE NOTES
      <ExternalLink />
    </a>
  );
}
