import type { VideoStatus } from '../../context/events/videos';
import { FeatureModel } from '../../context/feature_model';
import { type Id, isSameId } from '../../lib/forms/choices';
import { isDropped } from '../../lib/outcome';
import { UnsavedAnswers } from '../../lib/state_machine/unsaved_answers';
import { Deferrable } from '../../mixins/deferrable';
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
  /** It is on its way. */
  readonly commenting: boolean;
}

const NO_VIDEO: VideoState = { id: null, model: null, loading: false, comment: '', commenting: false };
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
  /** The videos whose comments are on their way. */
  private readonly commented = new Set<string>();

  async prepareVideo(id: Id): Promise<void> {
    this.dropAnswers();
    this.written = writtenOn(id);
    const comment = commentIn(this.written);
    this.replace({ ...NO_VIDEO, id, comment, commenting: this.commented.has(String(id)), loading: true });
    const answer = await this.get<Partial<VideoRecord> | null>({ id });
    if (isDropped(answer)) return;
    const model = answer.ok ? readVideo(answer.value) : null;
    if (model) this.opening = {};
    this.replace({ ...this.state, model, loading: false });
  }

  /** Reports a like, or how far the video was watched. Nobody is told when that fails. */
  async updateStatus(videoId: Id, status: VideoStatus): Promise<void> {
    const { opening } = this;
    if ('liked' in status) this.updateLikeCount(videoId, status.liked);
    const json = {
      video_id: videoId,
      tid: opening.tid ?? undefined,
      ...('liked' in status ? { liked: status.liked } : { video_status: status.videoStatus }),
    };
    const saved = await write(this.bus, STATUS_PATH, { json, unasked: true });
    if (saved.ok) opening.tid = textOf(saved.value.answer.tid);
  }

  saveComment(comment: string): void {
    if (comment) this.written.keep('comment', comment);
    else this.written.forget();
    this.replace({ ...this.state, comment });
  }

  async submitComment(): Promise<void> {
    const { model, comment, commenting } = this.state;
    if (!model || !comment || commenting) return;
    const { opening, written, commented } = this;
    const { video_id } = model;
    // Another video may be open by now, with a comment of its own.
    const isOpen = () => isSameId(this.state.id, video_id);
    const saved = await write(this.bus, STATUS_PATH, {
      json: { commented: comment, video_id },
      busy: (isSending) => {
        if (isSending) commented.add(String(video_id));
        else commented.delete(String(video_id));
        if (isOpen()) this.replace({ ...this.state, commenting: isSending });
      },
      done: () => '',
      undone: 'Problem in submitting your comments.',
      titles: { undone: 'Error' },
    });
    if (saved.ok && commentIn(written) === comment) written.forget();
    if (!saved.ok || !isOpen()) return;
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
