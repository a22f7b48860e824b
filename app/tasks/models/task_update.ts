import dayjs from 'dayjs';
import type { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import { isSameId } from '../../lib/forms/choices';
import { isDropped, type Outcome } from '../../lib/outcome';
import { pageInView, presentPage } from '../../mixins/page_in_view';
import { isDetour, offerWayBack } from '../../mixins/way_back';
import { router } from '../../routes';
import { asksForRating, type RecordId, status, type TaskRecord } from './records';
import { refusalIn } from './refusal';
import type { TaskDetail } from './task_detail';
import { TaskModel } from './task_model';

export interface TaskUpdateState {
  readonly snackBar: boolean;
  readonly snackBarMessage: string;
  /** The status that the user has chosen. */
  readonly newStatusId: number | null;
  /** As "2025-03-05T09:30". */
  readonly scheduledTime: string | null;
  readonly comment: string;
  readonly ratingRequired: boolean;
  readonly star: number;
  readonly review: string;
  readonly loading: boolean;
}

const AT_FIRST: TaskUpdateState = {
  snackBar: false,
  snackBarMessage: 'Oops! Something went wrong',
  newStatusId: null,
  scheduledTime: null,
  comment: '',
  ratingRequired: false,
  star: 1,
  review: '',
  loading: false,
};

/** The user comes to a page on which a task is moved on or rated. */
export const resumeUpdate = event('app::tasks::resumeUpdate');

/** The user closes the rating without giving one. */
export const closeRating = event<[taskId: RecordId]>('app::tasks::closeRating(id)');

const NOT_UPDATED = 'The task was not updated. Check the network and try again.';
const NOT_RATED = 'The rating was not saved. Check the network and try again.';

const isMoved = ({ newStatusId }: TaskUpdateState, task: TaskRecord): boolean =>
  newStatusId !== null && !isSameId(newStatusId, task.status?.id);

/** Whoever aborts a task says why, and without another status there is nothing else to save. */
export const lacksComment = (update: TaskUpdateState, task: TaskRecord): boolean =>
  update.comment.trim() === '' && (!isMoved(update, task) || update.newStatusId === status.aborted);

const isUpdateOpen = (): boolean => router.getRoute().includes('update');

/** How the user moves a task on, comments on it and rates it. */
export class TaskUpdateModel extends TaskModel<TaskUpdateState> {
  protected state = AT_FIRST;
  /**
   * What was sent, or left on a detour, by the address of its page, until the server has taken it or the user has it in
   * hand again.
   */
  private readonly kept = new Map<string, TaskUpdateState>();
  /** That of the page in view. */
  private address = '';
  private openedTask: RecordId | null = null;

  constructor(
    bus: EventBus,
    /** Has the task as it stands now. */
    protected readonly taskDetail: TaskDetail,
  ) {
    super(bus);
  }

  /** A task is loaded, maybe anew, and only the comment that is being written on it stays. */
  taskOpened(id: RecordId): void {
    const comment = isSameId(this.openedTask, id) ? this.state.comment : '';
    this.reset();
    this.openedTask = id;
    if (comment) this.updateComment(comment);
  }

  statusChanged(id: number): void {
    const proposesTime = id === status.scheduled && !isSameId(id, this.oldStatusId());
    this.set({ newStatusId: id, scheduledTime: proposesTime ? dayjs().format('YYYY-MM-DDTHH:mm') : null });
  }

  changeStartTime(scheduledTime: string | null): void {
    this.set({ scheduledTime });
  }

  updateComment(comment: string): void {
    this.set({ comment });
  }

  updateStar(star: number): void {
    this.set({ star });
  }

  updateReview(review: string): void {
    this.set({ review });
  }

  enableRating(): void {
    this.set({ ratingRequired: true });
  }

  /** A task that has just been finished needs nothing more, with or without a rating. */
  closeRating(id: RecordId): void {
    if (isUpdateOpen()) this.finish(id);
    else this.set({ ratingRequired: false, snackBar: false });
  }

  snackBarStatus(snackBar: boolean, snackBarMessage: string): void {
    this.set({ snackBar, snackBarMessage });
  }

  async save(id: RecordId): Promise<void> {
    const { comment, newStatusId, loading } = this.state;
    const { id: openTask, data: task } = this.taskDetail.getState();
    if (loading || !task || !isSameId(openTask, id)) return;
    const hasMoved = isMoved(this.state, task);
    if (lacksComment(this.state, task)) {
      if (hasMoved) this.snackBarStatus(true, 'Please provide a reason for abort');
      return;
    }

    const json = { ...(hasMoved && this.move()), notes: comment };
    const answer = await this.submit(id, 'update_status', { method: 'PUT', json }, NOT_UPDATED);
    if (!answer?.ok) return;
    if (hasMoved && asksForRating(newStatusId)) this.set({ ratingRequired: true });
    else this.finish(id);
  }

  async rate(id: RecordId): Promise<void> {
    const { star, review, loading } = this.state;
    if (loading) return;
    const json = { rating: star, comments: review, type: 'TASK' };
    const answer = await this.submit(id, 'rating', { method: 'POST', json }, NOT_RATED);
    if (answer?.ok) this.finish(id);
  }

  reset(): void {
    this.replace(AT_FIRST);
  }

  /** The user leaves the page and, unless it is for a detour, gives up what isn't sent. */
  leave(): void {
    if (isDetour() && router.isAfter(this.address)) this.kept.set(this.address, this.state);
    this.reset();
  }

  /** Shows what is kept of what the user has put in on this page before. */
  resume(): void {
    this.address = presentPage().address;
    const kept = this.kept.get(this.address);
    if (!kept) return;
    if (!kept.loading) this.kept.delete(this.address);
    this.replace(kept);
  }

  private oldStatusId(): number | null {
    return this.taskDetail.getState().data?.status?.id ?? null;
  }

  /** What the server is told of another status. */
  private move() {
    const { newStatusId, scheduledTime } = this.state;
    return {
      old_status_id: this.oldStatusId(),
      status_id: newStatusId,
      ...(scheduledTime && { scheduled_date: dayjs(scheduledTime).format('YYYY-MM-DD HH:mm') }),
    };
  }

  /**
   * Sends a change, and tells why if it fails. There is no answer for a page that the user has left, but a way back to
   * it.
   */
  private async submit(
    id: RecordId,
    change: 'update_status' | 'rating',
    options: { method: 'PUT' | 'POST'; json: object },
    unanswered: string,
  ): Promise<Outcome<unknown> | undefined> {
    const page = presentPage();
    const isPageOpen = pageInView();
    this.set({ loading: true, snackBar: false });
    const given = this.state;
    this.kept.set(page.address, given);
    const answer = await this.send(`tasks/${id}/${change}`, options);
    if (isDropped(answer)) return undefined;
    this.kept.delete(page.address);
    // Somebody else has changed the task. What was chosen for it as it stood is void.
    const isVoid = change === 'update_status' && answer.status === 422;
    const refusal = answer.ok ? '' : refusalIn(answer, unanswered);
    if (!isPageOpen()) {
      const kept = isVoid ? { ...AT_FIRST, comment: given.comment } : { ...given, loading: false };
      if (!answer.ok) this.kept.set(page.address, kept);
      offerWayBack(this.bus, page, refusal);
      this.taskDetail.refresh(id);
      return undefined;
    }
    if (isVoid) this.bus.trigger(events.tasks.pipeline.viewTask, id);
    this.set({ loading: false });
    if (refusal) this.snackBarStatus(true, refusal);
    return answer;
  }

  /** Shows the task as it stands after a change, on the screen that led to its update. */
  private finish(id: RecordId): void {
    this.reset();
    this.bus.trigger(events.tasks.pipeline.viewTask, id);
    if (isUpdateOpen()) router.back(1, `/tasks/detail/${id}`);
  }
}
