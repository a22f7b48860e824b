/*
 * Connects the events of the videos section with its three models: the lists, the open video and
 * the sharing. Choosing tags and opening a video take more than one step, and there the order
 * counts.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Videos } from './models/videos';

const { videos } = events;

export function VideoListeners(bus: EventBus, { videosList, video, sharing }: Videos): void {
  bus.bind(videos.list, () => videosList.fetch());
  bus.bind(videos.listMore, () => videosList.moreRows());
  bus.bind(videos.updateSearchTerm, (term) => videosList.updateSearchTerm(term));
  // The tags are stored before the toggle, because closing the panel starts a fetch that reads
  // them from the state. Without reset they wait until the panel is closed.
  bus.bind(videos.updateTags, (tags, reset) => {
    videosList.updateTags(tags);
    if (reset) bus.trigger(videos.toggleTagSearch);
  });
  bus.bind(videos.toggleTagSearch, () => videosList.toggleTagSearch());
  bus.bind(videos.updateTab, (tab) => videosList.selectTab(tab));
  bus.bind(videos.flushCache, () => videosList._flushCache());

  // Closes the share menu and dialog before the next video replaces the current one. The chosen
  // customer is kept.
  bus.bind(videos.prepareVideo, (id) => {
    sharing.close();
    video.prepareVideo(id);
  });
  bus.bind(videos.updateStatus, (id, status) => video.updateStatus(id, status));
  bus.bind(videos.saveComment, (text) => video.saveComment(text));
  bus.bind(videos.submitComment, () => video.submitComment());

  bus.bind(videos.toggleShareDropdown, () => sharing.toggleShare());
  bus.bind(videos.setShareModalState, (isOpen) => sharing.setShareModalState(isOpen));
  bus.bind(videos.setCustomer, (id, name) => sharing.setCustomer(id, name));
  bus.bind(videos.shareWithCustomer, () => sharing.shareWithCustomer());
}
