import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** The id of a task, a user or a master. The server's are numbers; one that comes from a route may be a text. */
export type RecordId = number | string;

/** What the task server looks for, by its own parameters. */
export type TaskFilter = Readonly<Record<string, unknown>>;

/** What new tasks are made from. */
export type MasterType = 'category' | 'group' | 'task';

/** How the task server points to another record. */
export interface IdLabel {
  readonly id: number;
  readonly label: string;
}

/** An employee whom the task server has found. */
export interface UserOption {
  readonly id: RecordId;
  readonly label: string;
  readonly user_id?: RecordId;
  readonly type?: unknown;
}

export const tasks = {
  create: event<[origin: { context: object; reason: string }]>('app::tasks::create'),
  initialState: silent('app::tasks::initialState(none)'),
  initNew: event('app::tasks::initTakeAction(none)'),
  autoSave: event<FieldEdit>('app::tasks::autoSave::takeAction(element|value)'),
  takeAction: event('app::tasks::take_action(none)'),
  submitChanges: event<[taskId: RecordId]>('app::tasks::submit_changes(none)'),
  list: event<[tab?: string]>('app::tasks::list(none)'),
  dashboard: event('app::tasks::dashboard(none)'),
  setDashboardConfig: event<[config: { data?: string; chartType?: string }]>(
    'app::tasks::setDashboardConfig(config)',
  ),
  dashboardFilter: event<[filter?: TaskFilter]>('app::tasks::dashboardFilter(none)'),
  tabRoot: event<[tab: string]>('app::tasks::tab_root'),
  detail: event<[taskId: RecordId]>('app::tasks:detail(model)'),
  edit: event<[taskId: RecordId]>('app::tasks:edit(model)'),
  search_input: event('app::tasks:search(model)'),
  loadMore: event<[offset?: number]>('app::tasks::loadMore'),
  loadMoreSearch: event('app::tasks::loadMoreSearch'),
  loadMoreDashboardResults: event('app::tasks::loadMoreDashboardResults'),
  fetchEmployees: silent('app::tasks::master::fetchEmployees'),
  userReports: {
    fetchEmployees: event<[text: string]>('app::tasks::userReports::fetchEmployees'),
    onEmployeeSelect: event<[employee: UserOption | null]>('app::tasks::userReports::onEmployeeSelect'),
    refresh: event('app::tasks::userReports::refresh'),
  },
  customTaskList: {
    updateFilter: event<[filter: TaskFilter]>('app::tasks::customTaskList::updateCustomFilter'),
    fetch: event('app::tasks::customTaskList::customFilterFetch'),
    fetchNext: event('app::tasks::customTaskList::fetchNext'),
  },
  taskUpdate: {
    possibleStatus: silent('app::tasks::taskUpdate::possibleStatus'),
    changeStatus: event<[statusId: number]>('app::tasks::taskUpdate::changeStatus'),
    changeStartTime: event<[time: string | null]>('app::tasks::taskUpdate::changeStartTime'),
    updateStar: event<[stars: number]>('app::tasks::taskUpdate::updateStar'),
    updateComment: event<[text: string]>('app::tasks::taskUpdate::updateComment'),
    updateReview: event<[text: string]>('app::tasks::taskUpdate::updateReview'),
    save: event<[taskId: RecordId]>('app::tasks::taskUpdate::save'),
    rate: event<[taskId: RecordId]>('app::tasks::taskUpdate::rate'),
    enableRating: event('app::tasks::taskUpdate::enableRating'),
    snackBar: event<[visible: boolean, message: string]>('app::tasks::master::assign::snackBar'),
    reset: event('app::tasks::taskUpdate::reset'),
    statusUpdated: silent('app::tasks::taskUpdate::statusUpdated'),
  },
  userAssigned: {
    initialize: event<[userId: RecordId]>('app::tasks::userAssigned::initialize'),
    switchTab: event<[tab: MasterType]>('app::tasks::userAssigned::switchTab'),
    search: event<[text: string]>('app::tasks::userAssigned::search'),
    loadMore: event('app::tasks::userAssigned::loadMore'),
  },
  master: {
    fetch: event('app::tasks::master::fetch'),
    clearCache: event('app::tasks::master::clearCache'),
    switchTab: event<[tab: MasterType]>('app::tasks::master::switchTab'),
    nextPage: event('app::tasks::master::nextPage'),
    updateFilter: event<[filter: { name: string }]>('app::tasks::master::updateFilter'),
    updateAssign: silent('app::tasks::master::updateAssign'),
    assign: event<[type: MasterType, id: RecordId]>('app::tasks::master::assign'),
    category: {
      fetch: event<[id: RecordId]>('app::tasks::master::category::fetch'),
      clearCache: silent('app::tasks::master::category::clearCache'),
      updateFilter: event<[filter: { name: string }]>('app::tasks::master::category::updateFilter'),
    },
    group: {
      fetch: event<[id: RecordId]>('app::tasks::master::group::fetch'),
      clearCache: silent('app::tasks::master::group::clearCache'),
      updateFilter: event<[filter: { name: string }]>('app::tasks::master::group::updateFilter'),
    },
    taskTemplate: {
      fetch: event<[id: RecordId]>('app::tasks::master::taskTemplate::fetch'),
      clearCache: silent('app::tasks::master::taskTemplate::clearCache'),
      updateFilter: event<[filter: { name: string }]>('app::tasks::master::taskTemplate::updateFilter'),
    },
  },
  pipeline: {
    searchName: silent('app::tasks::pipeline::searchName'),
    switchTab: silent('app::tasks::pipeline::switchTab'),
    fetch: event('app::tasks::pipeline::fetch'),
    viewTask: event<[taskId: RecordId]>('app::tasks::pipeline::viewTask'),
    setFilter: event<[filter: TaskFilter]>('app::tasks::pipeline::setFilter'),
    resetFilter: event('app::tasks::pipeline::resetFilter'),
    nextPage: silent('app::tasks::pipeline::nextPage'),
  },
  assign: {
    assignTask: event('app::tasks::master::assign::assignTask'),
    fetchEmployees: event<[text: string, role: 'MENTOR' | 'ASSESSE']>(
      'app::tasks::master::assign::fetchEmployees',
    ),
    fetchAssignees: event<[text: string]>('app::tasks::master::assign::fetchAssignees'),
    updateEmployees: event<[employees: readonly UserOption[]]>('app::tasks::master::assign::updateEmployees'),
    updateAssessedBy: event<[employee: UserOption | null]>('app::tasks::master::assign::updateAssessedBy'),
    updateMentor: event<[employee: UserOption | null]>('app::tasks::master::assign::updateMentor'),
    updateMasters: event<[masters: readonly IdLabel[]]>('app::tasks::master::assign::updateMasters'),
    assignType: event<[type: 'individual' | 'group']>('app::tasks::master::assign::assignType'),
    type: event<[type: MasterType]>('app::tasks::master::assign::type'),
    updateFilter: event<[text: string]>('app::tasks::master::assign::updateFilter'),
    userFilter: silent('app::tasks::master::assign::userFilter'),
    snackBar: event<[visible: boolean, message: string]>('app::tasks::master::assign::snackBar'),
    toggleReassign: event('app::tasks::master::assign::toggleReassign'),
    toggleExcludeLowerLevel: event<[buttonId: string]>('app::tasks::master::assign::toggleExcludeLowerLevel'),
    toggleCreateFromMaster: event('app::tasks::master::assign::toggleCreateFromMaster'),
    resetOnlyToggle: event('app::tasks::master::assign::resetOnlyToggle'),
    resetAssignState: event('app::tasks::master::assign::resetAssignState'),
  },
  replyTo: {
    init: event<[task: { readonly id: RecordId }]>('app::tasks::replyTo::init'),
    close: event('app::tasks::replyTo::close'),
    save: event('app::tasks::replyTo::save'),
    autoSave: event<FieldEdit>('app::tasks::replyTo::autoSave'),
    asyncParams: event<OptionsRequest>('app::tasks::replyTo::asyncParams'),
  },
  search: {
    init: silent('app::tasks::search::init'),
    save: event<[question?: TaskFilter]>('app::tasks::search::save'),
    autoSave: event<FieldEdit>('app::tasks::search::autoSave'),
  },
  scroll: event<[offset: number]>('app::tasks::scroll'),
  tabSwitch: event<[tab: string]>('app::tasks::tabSwitch'),
  moreAssignedTo: event<[assignees: unknown]>('app::tasks::moreAssignedTo'),
  moreLikeSubject: event<[subject: string]>('app::tasks::moreLikeSubject'),
  clearFilter: event('app::tasks::clearFilter'),
  refreshUrl: event('app::tasks::refreshUrl'),
  asyncParams: event<OptionsRequest>('app::tasks::asyncParams'),
} as const;
