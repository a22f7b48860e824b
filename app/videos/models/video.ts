import type { VideoStatus } from '../../context/events/videos';
import { FeatureModel } from '../../context/feature_model';
import { type Id, isSameId } from '../../lib/forms/choices';
import { CANCELED, isDropped } from '../../lib/outcome';
import { UnsavedAnswers } from '../../lib/state_machine/unsaved_answers';
import { Deferrable } from '../../mixins/deferrable';
import { Outgoing } from '../../mixins/outgoing';
import { textOf, write } from '../../mixins/write';
import { readVideo, type VideoRecord } from './video_record';

export interface VideoState {
  /** The video that was opened last. Null before any was. */
  readonly id: Id | null;
  /** Null until it has been loaded. */
  readonly model: VideoRecord | null;
  readonly loading: boolean;
  /** The comment being written. It stays with its video until the server has it. */
  readonly comment: string;
  /** The ids of the videos whose comments are on their way. */
  readonly commenting: readonly unknown[];
}

const NO_VIDEO: VideoState = { id: null, model: null, loading: false, comment: '', commenting: [] };
const STATUS_PATH = '/vantro/update_video_status.php?app=lumora';

const writtenOn = (id: Id | null) => new UnsavedAnswers(`${STATUS_PATH} ${id}`);
const commentIn = (written: UnsavedAnswers) => String(written.read().answers[0]?.value ?? '');

/** One time that a video was opened. The server gives it an id at the first report of it. */
interface Opening {
  tid?: Id | null;
}

const Requests = Deferrable(FeatureModel<VideoState>);

/** The video that the user has opened. */
export class Video extends Requests {
  protected state = NO_VIDEO;
  override readonly path = '/vantro/lumora_videos.php';
  /** Stays until the next video is there: the player reports only then that the last one was left. */
  private opening: Opening = {};
  private written = writtenOn(null);
  private readonly outgoing = new Outgoing((commenting) => this.set({ commenting }));

  async prepareVideo(id: Id): Promise<void> {
    this.dropAnswers();
    this.written = writtenOn(id);
    const comment = commentIn(this.written);
    const { commenting } = this.state;
    this.replace({ ...NO_VIDEO, id, comment, commenting, loading: true });
    const answer = await this.get<Partial<VideoRecord> | null>({ id });
    if (isDropped(answer)) return;
    const model = answer.ok ? readVideo(answer.value) : null;
    if (model) this.opening = {};
    this.set({ model, loading: false });
  }

  /** Reports a like, or how far the video was watched. Nobody is told when that fails on the way. */
  async updateStatus(videoId: Id, status: VideoStatus): Promise<void> {
    const { opening } = this;
    const isLike = 'liked' in status;
    if (isLike) this.updateLikeCount(videoId, status.liked);
    const saved = await write(this.bus, STATUS_PATH, {
      json: {
        video_id: videoId,
        tid: opening.tid ?? undefined,
        ...(isLike ? { liked: status.liked } : { video_status: status.videoStatus }),
      },
      unasked: !isLike,
      done: () => '',
      undone: () => '',
    });
    if (saved.ok) opening.tid = textOf(saved.value.answer.tid);
    // Whoever acts for somebody else has read that nothing goes out.
    else if (isLike && saved.reason === CANCELED) this.updateLikeCount(videoId, !status.liked);
  }

  saveComment(comment: string): void {
    if (comment) this.written.keep('comment', comment);
    else this.written.forget();
    this.set({ comment });
  }

  async submitComment(): Promise<void> {
    const { model, comment } = this.state;
    if (!model || !comment) return;
    const { opening, written } = this;
    const video = this.outgoing.record(() => this.state.id);
    const saved = await write(this.bus, STATUS_PATH, {
      about: video,
      json: { commented: comment, video_id: model.video_id },
      done: () => '',
      undone: 'Problem in submitting your comments.',
      isKept: () => true,
      titles: { undone: 'Error' },
    });
    if (saved.ok && commentIn(written) === comment) written.forget();
    if (!saved.ok || !video.isInHand()) return;
    this.update((state) => {
      if (state.comment === comment) state.comment = '';
      // When the video was opened again meanwhile, the server tells of the comment.
      if (opening === this.opening) state.model?.comments.push({ comment, ...saved.value.answer });
    });
  }

  private updateLikeCount(videoId: Id, liked: boolean): void {
    this.update(({ model }) => {
      if (!model || !isSameId(model.video_id, videoId)) return;
      model.liked = liked;
      model.liked_count += liked ? 1 : -1;
    });
  }
}
