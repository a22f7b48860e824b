/*
 * Builds the task manager's models on one bus, connects their listeners, and joins their states
 * into a single one. Events reach the models through the listeners, and `getState` gathers the
 * result. A task that one model reports as changed is handed to all of them, so that copies of it
 * in different lists agree. Connecting comes last in the constructor, since the listeners are
 * given the finished models.
 */
import type { EventBus } from '../../context/bus';
import { UserAuthorization } from '../../lib/user_authorization';
import { custom_task_list_listener } from '../listeners/custom_task_list_listener';
import { dashboard_listener } from '../listeners/dashboard_listener';
import { new_task_listener } from '../listeners/new_task_listener';
import { pipeline_listener } from '../listeners/pipeline_listener';
import { reply_listener } from '../listeners/reply_listener';
import { search_listener } from '../listeners/search_listener';
import { task_detail_listener } from '../listeners/task_detail_listener';
import { task_listeners } from '../listeners/task_listeners';
import { task_update_listener } from '../listeners/task_update_listener';
import { user_assigned_listener } from '../listeners/user_assigned_listener';
import { user_report_listener } from '../listeners/user_report_listener';
import { CustomTaskList } from './custom_task_list';
import { Dashboard } from './dashboard';
import { Pipeline } from './pipeline';
import { steady } from './steady';
import { TaskDetail } from './task_detail';
import { TaskManager } from './task_manager';
import { taskChanged } from './task_model';
import { TaskUpdateModel } from './task_update';
import { UserAssignedProxy } from './user_assigned';

/** The models of the task manager. Together they have one state. */
export class Main {
  readonly tasks: TaskManager;
  readonly customTaskList: CustomTaskList;
  readonly userAssigned: UserAssignedProxy;
  readonly dashboard: Dashboard;
  readonly pipeline: Pipeline;
  readonly taskDetail: TaskDetail;
  readonly taskUpdate: TaskUpdateModel;
  private readonly together = steady();

  constructor(bus: EventBus) {
    this.tasks = new TaskManager(bus);
    this.customTaskList = new CustomTaskList(bus);
    this.userAssigned = new UserAssignedProxy(bus);
    this.dashboard = new Dashboard(bus);
    // Takes the dashboard itself, so that has to be built first. The same goes for `taskDetail`,
    // which `taskUpdate` is given below.
    this.pipeline = new Pipeline(bus, this.dashboard);
    this.taskDetail = new TaskDetail(bus);
    this.taskUpdate = new TaskUpdateModel(bus, this.taskDetail);
    this.connect(bus);
  }

  /**
   * The state of `tasks` is spread, so its parts, such as `expel`, stand on the top level beside
   * the other models. Names must not clash: a part of `tasks` called `taskUpdate` would replace
   * the one above it, and one called `pipeline` would be replaced by the one below.
   */
  getState() {
    return this.together({
      taskUpdate: this.taskUpdate.getState(),
      ...this.tasks.getState(),
      pipeline: this.pipeline.getState(),
      customTaskList: this.customTaskList.getList(),
      userAssigned: this.userAssigned.getLists(),
      dashboard: this.dashboard.getState(),
      taskDetail: this.taskDetail.getState(),
    });
  }

  private connect(bus: EventBus): void {
    task_listeners(this.tasks, bus);
    new_task_listener(this.tasks, bus);
    search_listener(this.tasks, bus);
    reply_listener(this.tasks, bus);
    user_report_listener(this.tasks, bus);
    pipeline_listener(this.pipeline, bus);
    custom_task_list_listener(this.customTaskList, bus);
    user_assigned_listener(this.userAssigned, bus);
    dashboard_listener(this.dashboard, bus);
    // A task that is opened is asked for before what was chosen for the last one goes.
    task_detail_listener(this.taskDetail, bus);
    task_update_listener(this.taskUpdate, bus);

    const { tasks, customTaskList, userAssigned, dashboard, pipeline, taskDetail, taskUpdate } = this;
    // A model that is added to this class belongs in this list too, or it goes on showing a task
    // as it was before a change.
    const models = [tasks, customTaskList, userAssigned, dashboard, pipeline, taskDetail, taskUpdate];
    // The task goes to each model without asking who holds it. A `Pagination` looks for the id
    // among its rows and does nothing if it isn't there.
    bus.bind(taskChanged, (task) => {
      for (const model of models) model.renew(task);
    });
    // Who acts as somebody else stays signed on, and nobody says so again.
    if (UserAuthorization.isTaskManagerAuthorized()) tasks.user.refreshUrl();
  }
}
