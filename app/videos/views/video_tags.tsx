import { Tag } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { VideoTag } from '../models/video_record';
import { Foldable } from './foldable';

/** What the video is about. A tap on a tag lists the videos that have it. */
export function VideoTags({ tags }: { tags: readonly VideoTag[] }) {
  if (tags.length === 0) return null;
  return (
    <Foldable>
      <div class="chips video-tags">
        <Tag />
        {tags.map((tag) => (
          <button key={tag.id} type="button" class="chip" onClick={() => listVideosWith([tag])}>
            {tag.name}
          </button>
        ))}
      </div>
    </Foldable>
  );
}

/** The tags take the place of those that the lists were narrowed by. The lists load when they show. */
export function listVideosWith(tags: readonly VideoTag[]): void {
  BUS.trigger(events.videos.updateTags, tags);
  BUS.trigger(events.ui.route, '/videos/index');
}
