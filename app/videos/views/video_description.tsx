/*
 * Shows the title of a video and, if it has one, its description in a foldable box.
 */
import type { ListedVideo } from '../models/video_record';
import { Foldable } from './foldable';

export const VideoDescription = ({ title, description }: Pick<ListedVideo, 'title' | 'description'>) => (
  <>
    <h2 class="card-summary video-title">{title}</h2>
    {description && (
      <Foldable>
        <p class="as-written">{description}</p>
      </Foldable>
    )}
  </>
);
