import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { webAddress } from '../../lib/safe_link';
import { VideoPlayer } from '../../lib/views/video_player';
import type { VideoRecord } from '../models/video_record';
import './video_page.css';

/** Plays the video, and reports how far it is watched. One of an unknown type is offered in both players. */
export function VideoPlayers({ video }: { video: VideoRecord }) {
  const { video_id: id, video_link: link, video_type: type } = video;
  const report = (videoStatus: string) => BUS.trigger(events.videos.updateStatus, id, { videoStatus });
  const reportEvent = ({ type, currentTarget }: Event) => {
    // The browser pauses a film that is taken off the page. That is nothing the user did.
    if (currentTarget instanceof Element && currentTarget.isConnected) report(type);
  };
  return (
    <>
      {type !== 'private' && (
        <VideoPlayer
          className="video-player"
          url={link ?? ''}
          width="100%"
          height="100%"
          stateChanged={report}
        />
      )}
      {type && (
        // biome-ignore lint/a11y/useMediaCaption: the server has no captions
        <video
          class="film"
          controls
          autoplay
          playsInline
          onPlaying={reportEvent}
          onPause={reportEvent}
          onEnded={reportEvent}
        >
          <source src={webAddress(link)} type="video/mp4" />
        </video>
      )}
    </>
  );
}
