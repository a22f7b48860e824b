/*
 * Chooses what the videos section lays out: the page of one video for the action "show", otherwise
 * the sidebar, the header, the tag search and the tabbed lists.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { VideoHeader } from './views/video_header';
import { VideoPage } from './views/video_page';
import { VideoSearch } from './views/video_search';
import { VideoTabs } from './views/video_tabs';

export const VideosView: PageFunction<'videos'> = (components, props) => {
  const { options, masterStore, videos } = props;
  const { list, video, sharing } = videos;
  if (options.action === 'show') {
    return [...components, <VideoPage key="video" video={video} sharing={sharing} />];
  }
  const { videoTags } = masterStore;
  // An active search opens the panel only once the tags are there. The panel and the lists share
  // this value, so the lists count as covered exactly while the panel is open.
  const asksForTags = list.tagsSearch.active && videoTags !== undefined;
  return [
    ...withSidebar(components, props, { actionlet: <VideoHeader details={list} /> }),
    <VideoSearch key="tags" master={videoTags} isOpen={asksForTags} chosen={list.digest.tags} />,
    <VideoTabs key="videos" details={list} isCovered={asksForTags} />,
  ];
};
