import type { ChosenTag, VideoTab } from '../../context/events/videos';
import { FeatureModel } from '../../context/feature_model';
import type { Query } from '../../lib/query_string';
import { GrowingTabs, nothingInTabs, type TabsState } from '../../mixins/growing_tabs';
import type { ListedVideo } from './video_record';

export interface VideosListState {
  /** What came from the server. */
  readonly expel: TabsState<VideoTab, ListedVideo>;
  /** How the user narrows the lists. */
  readonly digest: {
    searchTerm: string;
    /** In the order in which they were chosen. */
    tags: readonly ChosenTag[];
  };
  readonly tagsSearch: {
    /** The panel of tags is open. */
    active: boolean;
  };
}

const TABS = {
  youtube: { rows: 'youtube_list', count: 'youtube_count' },
  internal: { rows: 'internal_list', count: 'internal_count' },
};

const NO_VIDEOS: VideosListState = {
  expel: { ...nothingInTabs(TABS), tab: 'youtube' },
  digest: { searchTerm: '', tags: [] },
  tagsSearch: { active: false },
};

const SHORTEST_TERM = 3;
/** Milliseconds after the last letter at which the search begins. */
const TYPING_PAUSE = 1000;

/** The training videos: those on the video platform, and the maker's own. */
export class VideosList extends GrowingTabs(FeatureModel<VideosListState>, {
  path: '/vantro/lumora_videos.php',
  tabs: TABS,
  parameter: 'tab',
  key: 'video_id',
  cache: true,
}) {
  protected state = NO_VIDEOS;
  private typing: ReturnType<typeof setTimeout> | undefined;

  fetch(): Promise<unknown> {
    const { searchTerm, tags } = this.state.digest;
    return this.loadTabs(this.queryOpts(), JSON.stringify([searchTerm, tags]));
  }

  /** Searches once the typing pauses. A text that is too short starts nothing, and goes along with the next load. */
  updateSearchTerm(term: string): void {
    this.update(({ digest }) => {
      digest.searchTerm = term;
    });
    if (term && term.length < SHORTEST_TERM) return;
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.fetch(), TYPING_PAUSE);
  }

  updateTags(tags: readonly ChosenTag[]): void {
    this.update(({ digest }) => {
      digest.tags = [...tags];
    });
  }

  /** The choice of tags takes effect when their panel closes. */
  toggleTagSearch(): void {
    this.update(({ tagsSearch }) => {
      tagsSearch.active = !tagsSearch.active;
    });
    if (!this.state.tagsSearch.active) this.fetch();
  }

  private queryOpts(): Query {
    const { searchTerm, tags } = this.state.digest;
    return {
      ...(searchTerm && { search_text: searchTerm }),
      ...(tags.length > 0 && { tags: tags.map(({ id }) => id).join(',') }),
      tab: this.state.expel.tab,
    };
  }
}
