/*
 * Builds the three video models on one bus and joins their states into a single object.
 */
import type { EventBus } from '../../context/bus';
import { Video } from './video';
import { VideoSharing } from './video_sharing';
import { VideosList } from './videos_list';

/** Training videos: the lists, the one that is open, and sharing it. */
export class Videos {
  readonly videosList: VideosList;
  readonly video: Video;
  readonly sharing: VideoSharing;

  constructor(bus: EventBus) {
    this.videosList = new VideosList(bus);
    this.video = new Video(bus);
    // Needs the very Video built above, because it reads from it which video is open at the moment
    // of sharing.
    this.sharing = new VideoSharing(bus, this.video);
  }

  getState() {
    return {
      list: this.videosList.getState(),
      video: this.video.getState(),
      sharing: this.sharing.getState(),
    };
  }
}
