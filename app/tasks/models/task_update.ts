import type { EventBus } from '../../context/bus';
import type { RecordId } from './records';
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

/** How the user moves a task on, comments on it and rates it. */
export class TaskUpdateModel extends TaskModel<TaskUpdateState> {
  protected state = AT_FIRST;

  constructor(
    bus: EventBus,
    /** Has the task as it stands now. */
    protected readonly taskDetail: TaskDetail,
  ) {
    super(bus);
  }

  statusChanged(_id: number): void {}

  changeStartTime(_time: string | null): void {}

  updateComment(_comment: string): void {}

  updateStar(_star: number): void {}

  updateReview(_review: string): void {}

  enableRating(): void {}

  snackBarStatus(_visible: boolean, _message: string): void {}

  save(_id: RecordId): void {}

  rate(_id: RecordId): void {}

  reset(): void {
    this.drop();
    this.replace(AT_FIRST);
  }
}
