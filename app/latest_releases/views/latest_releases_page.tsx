import { Rocket } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import {
  type LatestReleasesState,
  type ProductReleases,
  productChosen,
} from '../models/latest_releases_list';
import { LatestReleasesMoreDetails } from './latest_releases_more_details';
import { ProductRow } from './product_row';

const INDEX = '/latest_releases/index';

interface Props {
  list: LatestReleasesState;
  /** The address asks for the releases of the chosen product. */
  showMore: boolean;
}

/** The products with their latest releases, or all releases of one of them. */
export function LatestReleasesPage({ list, showMore }: Props) {
  const { latestReleases: products, loading, failed } = list;
  const chosen = showMore ? products.find(({ id }) => id === list.chosen) : undefined;
  const isBare = showMore && !chosen;
  const swipes = useMenuSwipe();
  useEffect(() => BUS.trigger(events.latestReleases.list), []);
  // So it is when the app was opened at this address. The list has its bar at its own.
  useEffect(() => {
    if (isBare) BUS.trigger(events.ui.route, INDEX, true);
  }, [isBare]);

  if (chosen) return <LatestReleasesMoreDetails data={chosen} />;
  return (
    <main class="page fill" {...swipes}>
      <RowList
        list={{ nextAvailable: false, loading, failed }}
        rows={products}
        nextPage={events.latestReleases.list}
        reload={events.latestReleases.list}
        empty="No releases yet"
        icon={Rocket}
      >
        {(product) => <ProductRow key={product.id} product={product} onOpen={open} />}
      </RowList>
    </main>
  );
}

function open({ id }: ProductReleases): void {
  BUS.trigger(productChosen, id);
  BUS.trigger(events.ui.route, `${INDEX}/showMore`);
}
