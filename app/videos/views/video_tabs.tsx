/*
 * Shows the two lists of videos as tabs and loads them when the page appears. Rows, counts and the
 * current tab come from the model in `details`; choosing a tab or reaching for more rows goes back
 * to it as an event. `VideoTiles` draws the list of the current tab and passes on the events for
 * the next page and for a reload.
 */
import { Video } from 'lucide-preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { VideoTab } from '../../context/events/videos';
import { trackEvent } from '../../lib/analytics';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { GrowingRows } from '../../lib/views/growing_rows';
import { Loader } from '../../lib/views/loader';
import { Tabs } from '../../lib/views/tabs';
import type { TabList } from '../../mixins/growing_tabs';
import type { ListedVideo } from '../models/video_record';
import type { VideosListState } from '../models/videos_list';
import { VideoTile } from './video_tile';

const { list: load, listMore, flushCache, updateTab } = events.videos;

interface Props {
  details: VideosListState;
  /** The panel of tags lies over the lists, where the keyboard must not lead. */
  isCovered: boolean;
}

/** The videos of the platform, and the maker's own. */
export function VideoTabs({ details: { expel }, isCovered }: Props) {
  const { lists } = expel;
  // Until a tab has been chosen, youtube is shown.
  const tab = expel.tab ?? 'youtube';
  // The flush has to come before the load, so that the load does not build on what was kept from
  // before.
  useLayoutEffect(() => {
    BUS.trigger(flushCache);
    BUS.trigger(load);
  }, []);
  // A total of 0 becomes null, so the tab then shows no number. The key gives each tab its own
  // `VideoTiles`, so nothing held inside carries over from one list to the other.
  return (
    <main class="page fill" inert={isCovered} {...useMenuSwipe()}>
      <Tabs
        tabs={[
          { id: 'youtube', label: 'Youtube', count: lists.youtube.totalCount || null },
          { id: 'internal', label: 'Internal', count: lists.internal.totalCount || null },
        ]}
        active={tab}
        onSelect={selectTab}
      />
      <VideoTiles key={tab} tab={tab} list={lists[tab]} />
      {lists[tab].loading && <Loader />}
    </main>
  );
}

function VideoTiles({ tab, list }: { tab: VideoTab; list: TabList<ListedVideo> }) {
  // The empty note waits until loading has ended without a failure; otherwise it would claim that
  // there are no videos before that is known.
  const { rows: videos } = list;
  return (
    <GrowingRows list={list} nextPage={listMore} reload={load}>
      <ul class="videos">
        {videos.map((video) => (
          <VideoTile key={video.video_id} video={video} tab={tab} />
        ))}
      </ul>
      {videos.length === 0 && !list.loading && !list.failed && (
        <EmptyState icon={Video}>No videos to show!</EmptyState>
      )}
    </GrowingRows>
  );
}

function selectTab(tab: VideoTab): void {
  // Counts the user's own choice of a tab, for example as `index/internal`; the tab shown at the
  // start is not reported here.
  trackEvent('videos', `index/${tab}`);
  BUS.trigger(updateTab, tab);
}
