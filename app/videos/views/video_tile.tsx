/*
 * Shows one video of a list as a button with its picture, title, summary and date. The tab decides
 * where the picture comes from, and one that is absent or fails to load leaves just the play sign.
 * A tap sends two events over the bus, first the video's id and then the route that shows it.
 */
import { Play } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { VideoTab } from '../../context/events/videos';
import { formattedDate } from '../../lib/dates';
import { webAddress } from '../../lib/safe_link';
import { getVideoId } from '../../lib/video_link';
import { settings } from '../../settings';
import type { ListedVideo } from '../models/video_record';
import './videos.css';

interface Props {
  video: ListedVideo;
  tab: VideoTab;
}

/** One video of a list. A tap opens it. */
export const VideoTile = memo(({ video, tab }: Props) => {
  const { title, description, published_datetime: published } = video;
  // Set once the picture fails to load, which takes the broken image out of the tile.
  const [isMissing, setMissing] = useState(false);
  const picture = tab === 'youtube' ? platformPicture(video) : webAddress(video.thumb_img);
  return (
    <li>
      <button
        type="button"
        class="video-tile"
        data-ga-category="videos"
        data-ga-action="play"
        onClick={() => open(video)}
      >
        <span class="thumb">
          {picture && !isMissing && (
            <img src={picture} alt="" loading="lazy" onError={() => setMissing(true)} />
          )}
          <Play class="thumb-play" />
        </span>
        <b>{title}</b>
        {description && <span class="video-summary">{description}</span>}
        {published && <time>{formattedDate(published, 'DD/MM/YY hh:mm a')}</time>}
      </button>
    </li>
  );
});

/**
 * A null link is read as empty text, and a link without a video id gives no picture.
 */
function platformPicture({ video_link: link }: ListedVideo): string | undefined {
  const id = getVideoId(link ?? '');
  return id ? `${settings.videoPictures}/${id}/hqdefault.jpg` : undefined;
}

function open({ video_id: id }: ListedVideo): void {
  BUS.trigger(events.videos.prepareVideo, id);
  // Encoding keeps the id in one part of the path: "a/b" becomes "a%2Fb".
  BUS.trigger(events.ui.route, `/videos/${encodeURIComponent(id)}`);
}
