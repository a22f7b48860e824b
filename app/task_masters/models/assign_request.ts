/*
 * Turns the state of the assignment form into the body of a request, coding the assign type as 1
 * or 2 and cutting chosen records down to the fields picked here.
 */
import type { UserOption } from '../../context/events/tasks';
import type { AssignState } from './assign';

/** What the server is told to assign. */
export const assignRequest = (form: AssignState) => ({
  assign_type: form.assignType === 'individual' ? 1 : 2,
  assignees: form.assignedEmployees.map(({ id, label, type }) => ({ id, label, type })),
  masters: form.masters.map(({ id }) => ({ id })),
  type: form.type.toUpperCase(),
  reassign: form.reassign === true || form.excludeLowerLevelReassign !== null,
  exclude_lower_level_reassign: form.excludeLowerLevelReassign,
  mentor: pointerTo(form.mentor),
  assessed_by: pointerTo(form.assessedBy),
  create_from_master: form.createFromMaster,
});

/**
 * With nobody chosen the field still holds an object, an empty one, instead of null.
 */
const pointerTo = (user: UserOption | null) => (user ? { id: user.id, label: user.label } : {});
