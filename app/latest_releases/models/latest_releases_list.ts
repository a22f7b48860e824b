import { event } from '../../context/event';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { Paginatable } from '../../mixins/paginatable';

export interface Release {
  readonly released_date?: string | null;
  readonly version?: string | null;
  readonly type?: string | null;
  /** Empty when there are no notes. */
  readonly release_notes_url?: string | null;
}

export interface ProductReleases {
  readonly id: string | number;
  readonly product_name?: string | null;
  /** The latest first. */
  readonly releases: readonly Release[];
}

/** Says whose releases are shown next. */
export const productChosen = event<[id: ProductReleases['id']]>('app::latestReleases::choose(id)');

export interface LatestReleasesState {
  readonly latestReleases: readonly ProductReleases[];
  /** The product whose releases the user looks at. */
  readonly chosen?: ProductReleases['id'];
  readonly loading: boolean;
  /** The last answer didn't come. */
  readonly failed: boolean;
}

const NOTHING_RELEASED: LatestReleasesState = { latestReleases: [], loading: false, failed: false };

const Requests = Deferrable(FeatureModel<LatestReleasesState>);

/** What the maker has released, by product. Only the first page is ever asked for. */
export class LatestReleasesList extends Paginatable(Requests) {
  protected state = NOTHING_RELEASED;
  override readonly searchPath = '/vantro/get_latest_releases.php';

  choose(chosen: ProductReleases['id']): void {
    this.set({ chosen });
  }

  /** The products stay until others have come. */
  async fetch(): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.firstPage<unknown>();
    if (isDropped(answer)) return;
    const latestReleases = answer.ok ? readProducts(answer.value) : this.state.latestReleases;
    this.set({ latestReleases, loading: false, failed: !answer.ok });
  }
}

const readProducts = (answer: unknown): ProductReleases[] =>
  recordsIn<ProductReleases>(answer).map((product) => ({
    ...product,
    releases: recordsIn(product.releases),
  }));
