import type { Id } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';

export interface VideoTag {
  readonly id: Id;
  readonly name: string;
}

export interface VideoComment {
  readonly id?: Id;
  readonly name?: string | null;
  /** How old it is, in the server's words. */
  readonly time_ago?: string | null;
  readonly comment: string;
}

/** What lists tell of a video. */
export interface ListedVideo {
  readonly video_id: Id;
  /** A link of the video platform, or the address of an MP4 file. */
  readonly video_link?: string | null;
  /** Of the maker's own videos. */
  readonly thumb_img?: string | null;
  readonly title?: string | null;
  readonly description?: string | null;
  readonly published_datetime?: string | null;
}

export interface VideoRecord extends ListedVideo {
  /** "private" for the maker's own; empty for one of the video platform. */
  readonly video_type?: string | null;
  readonly tags: readonly VideoTag[];
  readonly liked: boolean;
  readonly liked_count: number;
  readonly viewed_count: number;
  readonly comments: readonly VideoComment[];
}

/** The video in an answer, if there is one. */
export function readVideo(answer: Partial<VideoRecord> | null): VideoRecord | null {
  if (answer?.video_id === undefined || answer.video_id === null) return null;
  return {
    ...answer,
    video_id: answer.video_id,
    tags: recordsIn(answer.tags),
    liked: Boolean(answer.liked),
    liked_count: Number(answer.liked_count) || 0,
    viewed_count: Number(answer.viewed_count) || 0,
    comments: recordsIn(answer.comments),
  };
}
