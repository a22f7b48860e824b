/*
 * Draws a product as a button with its name and the newest release, and hands the whole product to
 * `onOpen`.
 */
import { memo } from 'preact/compat';
import { formattedDate } from '../../lib/dates';
import type { ProductReleases } from '../models/latest_releases_list';

interface Props {
  product: ProductReleases;
  /**
   * Should be the same function at each drawing, since memo compares the props by identity; a new
   * one each time would draw every row again.
   */
  onOpen: (product: ProductReleases) => void;
}

/** A product and its latest release, if it has any. */
export const ProductRow = memo(({ product, onOpen }: Props) => {
  // The list has the latest first. From an empty list this is undefined, and only the name is
  // shown.
  const [latest] = product.releases;
  return (
    <li class="row">
      <button
        type="button"
        class="row-text"
        data-ga-category="latest_releases"
        data-ga-action="list/detailedView"
        onClick={() => onOpen(product)}
      >
        <span class="row-split">
          <span class="row-title">{product.product_name}</span>
          {latest && <time class="row-date">{formattedDate(latest.released_date)}</time>}
        </span>
        {latest && (
          <>
            <span class="row-line">Latest Release: {latest.version}</span>
            <span class="row-line">Type: {latest.type}</span>
          </>
        )}
      </button>
    </li>
  );
});
