/*
 * Makes the models of the task area on one bus and joins their states into a single object, split
 * into what the user puts in and what the server has told. Changes run the other way: a renewed
 * task is handed to each model, which replaces its own copy. The lists also serve as a first
 * source for the task in view, until its own answer is there.
 */
import type { EventBus } from '../../context/bus';
import { isSameId } from '../../lib/forms/choices';
import { NewTask } from './new_task';
import type { RecordId, TaskRecord } from './records';
import { Reply } from './reply';
import { SearchResults } from './search_results';
import { SignedInUser } from './signed_in_user';
import { steady } from './steady';
import { TaskInView } from './task_in_view';
import { TaskLists } from './task_lists';
import type { TaskPages } from './task_pages';
import { TaskSearch } from './task_search';
import { UserReports } from './user_reports';

/** The user's lists of tasks, and the forms in which tasks are made, changed and searched. */
export class TaskManager {
  readonly user: SignedInUser;
  readonly lists: TaskLists;
  readonly searchResults: SearchResults;
  readonly dashboardResults: SearchResults;
  readonly taskInView: TaskInView;
  readonly userReports: UserReports;
  readonly actionable: NewTask;
  readonly searchActionable: TaskSearch;
  readonly replyToActionable: Reply;
  private readonly forms = steady();
  private readonly answers = steady();

  constructor(bus: EventBus) {
    this.user = new SignedInUser(bus);
    // Needs `user` to be there already, since the tabs ask it for the ids of their importances.
    this.lists = new TaskLists(bus, this.user);
    this.searchResults = new SearchResults(bus, 'tasks');
    this.dashboardResults = new SearchResults(bus, 'tasks');
    // The search runs when a task is opened, not now, so it sees the tab that is open at that
    // time.
    this.taskInView = new TaskInView(bus, (id) => this.find(id));
    this.userReports = new UserReports(bus);
    this.actionable = new NewTask(bus);
    this.searchActionable = new TaskSearch(bus);
    this.replyToActionable = new Reply(bus);
  }

  /** What the user puts in stands under `digest`, what the server has told under `expel`. */
  getState() {
    return { digest: this.forms(this.shownForms()), expel: this.answers(this.answered()) };
  }

  /**
   * `TaskModel.renew` does nothing unless it is overridden, so models that keep no tasks can stand
   * in the same loop. `TaskLists` passes the task on to all its tabs, also those that are not
   * open.
   */
  renew(task: TaskRecord): void {
    for (const model of this.models()) model.renew(task);
  }

  /** What a list has of a task, the open one first. */
  private find(id: RecordId): TaskRecord | undefined {
    return this.taskLists()
      .flatMap((list) => list.getState().rows)
      .find((task) => isSameId(task.id, id));
  }

  /**
   * Built at each call because `openList` changes with the tab. The order is a ranking, for `find`
   * as for the definitions: when the open tab has none but the dashboard's list has some, the
   * dashboard's are taken.
   */
  private taskLists(): TaskPages[] {
    return [this.lists.openList, this.dashboardResults, this.searchResults];
  }

  private models() {
    const { user, lists, searchResults, dashboardResults, taskInView, userReports } = this;
    const forms = [this.actionable, this.searchActionable, this.replyToActionable];
    return [user, lists, searchResults, dashboardResults, taskInView, userReports, ...forms];
  }

  private shownForms() {
    return {
      actionable: this.actionable.shown,
      replyToActionable: this.replyToActionable.shown,
      searchActionable: this.searchActionable.shown,
    };
  }

  /**
   * The states of `user` and `lists` are spread, so `activeTab` and `filter` stand directly under
   * `expel`. The keys written out after them win over spread ones of the same name.
   */
  private answered() {
    return {
      ...this.user.getState(),
      ...this.lists.getState(),
      tasks: this.lists.getLists(),
      definitions: this.taskLists().find(({ definitions }) => definitions.length > 0)?.definitions,
      searchState: this.searchResults.getState(),
      dashboardFilterState: this.dashboardResults.getState(),
      taskInView: this.taskInView.getState(),
      userReports: this.userReports.getState(),
    };
  }
}
