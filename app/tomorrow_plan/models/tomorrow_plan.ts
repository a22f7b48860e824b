import type { EventBus } from '../../context/bus';
import { SubmittedPlan } from './submitted_plan';
import { TaskAction } from './task_action';
import { Tasks } from './tasks';

/** The slots of a working day: planned the day before, worked through on the day. */
export class TomorrowPlan {
  readonly tasks: Tasks;
  readonly submitted: SubmittedPlan;
  readonly taskAction: TaskAction;

  constructor(bus: EventBus) {
    this.tasks = new Tasks(bus);
    this.submitted = new SubmittedPlan(bus);
    this.taskAction = new TaskAction(bus, this.tasks, this.submitted);
  }

  getState() {
    return {
      tasks: this.tasks.getState(),
      form: this.taskAction.getState(),
      activity: this.submitted.getState(),
    };
  }
}

export type TomorrowPlanState = ReturnType<TomorrowPlan['getState']>;
