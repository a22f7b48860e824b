/*
 * Draws the buttons below a video from its record and sends each press on, keeping nothing itself.
 * Internal videos show their views unless there are none, and the others get the share menu
 * instead.
 */
import { Eye, ListVideo, ThumbsUp } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { classes } from '../../lib/views/classes';
import type { VideoRecord } from '../models/video_record';
import { ShareMenu } from './share_menu';
import { listVideosWith } from './video_tags';

interface Props {
  video: VideoRecord;
  /** The maker's own videos are not for customers. */
  isInternal: boolean;
  isMenuOpen: boolean;
}

export function VideoActions({ video, isInternal, isMenuOpen }: Props) {
  // The like button sends the opposite of what is shown, and the result comes back through
  // `video`: pressed at 4 likes and not yet liked, it sends `liked: true`, and the model makes it
  // 5.
  const { video_id: id, video_link: link, liked, liked_count: likes, viewed_count: views, tags } = video;
  return (
    <div class="acts">
      <button
        type="button"
        class={classes('act', liked && 'on')}
        aria-pressed={liked}
        aria-label={`Like, ${likes} likes`}
        onClick={() => BUS.trigger(events.videos.updateStatus, id, { liked: !liked })}
      >
        <ThumbsUp />
        {likes}
      </button>
      {isInternal && views !== 0 && (
        <span class="act" role="img" aria-label={`${views} views`}>
          <Eye />
          {views}
        </span>
      )}
      {!isInternal && <ShareMenu link={link ?? ''} isOpen={isMenuOpen} />}
      <button type="button" class="act" onClick={() => listVideosWith(tags)}>
        <ListVideo />
        Related videos
      </button>
    </div>
  );
}
