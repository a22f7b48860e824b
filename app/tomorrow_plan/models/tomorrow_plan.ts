import type { EventBus } from '../../context/bus';
import { PlannedTasks } from './planned_tasks';
import { TaskAction } from './task_action';
import { Tasks } from './tasks';

/** The slots of a working day: planned the day before, worked through on the day. */
export class TomorrowPlan {
  readonly tasks: Tasks;
  readonly plannedTasksActivity: PlannedTasks;
  readonly taskAction: TaskAction;

  constructor(bus: EventBus) {
    this.tasks = new Tasks(bus);
    this.plannedTasksActivity = new PlannedTasks(bus);
    this.taskAction = new TaskAction(bus, this.tasks, this.plannedTasksActivity);
  }

  getState() {
    return {
      tasks: this.tasks.getState(),
      form: this.taskAction.getState(),
      activity: this.plannedTasksActivity.getState(),
    };
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.tasks.reset();
    this.plannedTasksActivity.reset();
    this.taskAction.reset();
  }
}

export type TomorrowPlanState = ReturnType<TomorrowPlan['getState']>;
