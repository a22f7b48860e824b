/*
 * Ties the events of the master lists and of the assignment form to the methods of their models,
 * so that views need only the bus. The handlers hold no state or decisions; they pass on the
 * event's arguments and give back what the method returns.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Assign } from './models/assign';
import { type Masters, mastersScrolled } from './models/masters';

/**
 * Called once for a bus and its `Masters`. The form's listeners get `masters.assign`, the instance
 * that `masterAssign` fills, so both work on one state.
 */
export function MastersListeners(bus: EventBus, masters: Masters): void {
  const { master } = events.tasks;
  // Wrapped in an arrow function, as a method handed over bare would lose its `this`.
  bus.bind(master.fetch, () => masters.fetch());
  bus.bind(master.clearCache, () => masters.clearCache());
  bus.bind(master.switchTab, (tab) => masters.switchTab(tab));
  bus.bind(master.nextPage, () => masters.fetchNext());
  bus.bind(mastersScrolled, (offset) => masters.setScrollPos(offset));
  bus.bind(master.updateFilter, (filter) => masters.updateFilter(filter));
  bus.bind(master.category.updateFilter, (filter) => masters.updateFilter(filter, ['category']));
  bus.bind(master.group.updateFilter, (filter) => masters.updateFilter(filter, ['group']));
  bus.bind(master.taskTemplate.updateFilter, (filter) => masters.updateFilter(filter, ['task']));
  bus.bind(master.category.fetch, (id) => masters.category.view(id));
  bus.bind(master.group.fetch, (id) => masters.group.view(id));
  bus.bind(master.taskTemplate.fetch, (id) => masters.task.view(id));
  bus.bind(master.assign, (type, id) => masters.masterAssign(type, id));
  AssignListeners(bus, masters.assign);
}

function AssignListeners(bus: EventBus, model: Assign): void {
  const { assign } = events.tasks;
  bus.bind(assign.fetchEmployees, (text, role) => model.fetchEmployees(text, role));
  bus.bind(assign.fetchAssignees, (text) => model.fetchAssignees(text));
  bus.bind(assign.updateFilter, (text) => model.updateFilter(text));
  bus.bind(assign.updateEmployees, (employees) => model.updateEmployees(employees));
  bus.bind(assign.updateMasters, (masters) => model.updateMasters(masters));
  bus.bind(assign.updateMentor, (mentor) => model.updateMentor(mentor));
  bus.bind(assign.updateAssessedBy, (assessor) => model.updateAssessedBy(assessor));
  bus.bind(assign.assignType, (type) => model.changeAssignType(type));
  bus.bind(assign.type, (type) => model.changeType(type));
  bus.bind(assign.toggleCreateFromMaster, () => model.toggleCreateFromMaster());
  // Also clears `createFromMaster`, which `toggleReassign` below leaves as it is.
  bus.bind(assign.resetOnlyToggle, () => model.resetOnlyToggle());
  // Goes through the check and not straight to the post, so that a master turned into a normal
  // task is confirmed first. It returns nothing, so nobody can wait for the request through this
  // event.
  bus.bind(assign.assignTask, () => model.checkMasterAssign());
  bus.bind(assign.toggleExcludeLowerLevel, (buttonId) => model.toggleExcludeLowerLevel(buttonId));
  bus.bind(assign.toggleReassign, () => model.toggleReassign());
  bus.bind(assign.resetAssignState, () => model.resetAssignState());
  // The update of a task's status shows its messages by the same event.
  bus.bind(assign.snackBar, (visible, message) => model.snackBarStatus(visible, message));
}
