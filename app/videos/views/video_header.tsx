/*
 * Connects the search bar and the tag button to the bus and shows the state that comes back. A
 * missing term is sent as an empty text, so that ending the search reaches the model as a change.
 */
import { Tag } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarIcon } from '../../lib/views/bar_icon';
import { SearchBar } from '../../lib/views/search_bar';
import type { VideosListState } from '../models/videos_list';

/** The title of the lists, which turns into a search, and the button that opens the tags. */
export function VideoHeader({ details: { digest, tagsSearch } }: { details: VideosListState }) {
  // Two chosen tags give the label `Tags, 2 chosen` and the class `on`; none gives plain `Tags`.
  const { searchTerm, tags } = digest;
  return (
    <SearchBar
      title="Videos"
      searchTerm={searchTerm}
      search={(term) => BUS.trigger(events.videos.updateSearchTerm, term ?? '')}
      minChar={3}
      moreActions={
        <BarIcon
          label={tags.length > 0 ? `Tags, ${tags.length} chosen` : 'Tags'}
          icon={Tag}
          class={tags.length > 0 ? 'on' : undefined}
          aria-expanded={tagsSearch.active}
          data-intercept-global-click-exclude="true"
          onClick={() => BUS.trigger(events.videos.toggleTagSearch)}
        />
      }
    />
  );
}
