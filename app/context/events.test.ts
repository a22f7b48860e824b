import { expect, test } from 'vitest';
import { events } from './events';

type Table = { readonly [key: string]: string | Table };

/** Every event by its key path, such as "customers.edit.init". */
function eventsOf(table: Table, path = ''): [path: string, name: string][] {
  return Object.entries(table).flatMap(([key, entry]): [string, string][] =>
    typeof entry === 'string' ? [[path + key, entry]] : eventsOf(entry, `${path}${key}.`),
  );
}

/** All but `asyncParams`, which each form's namespace gets as soon as the form has a select that needs it. */
const all = eventsOf(events).filter(([path]) => !path.endsWith('asyncParams'));
const argumentList = /\((\w+([|,]\w+)*)?\)$/;

test('every event has a name of its own, except the snack bar that two task screens share', () => {
  const everything = eventsOf(events);
  const names = everything.map(([, name]) => name);
  const shared = everything.filter(([, name]) => names.indexOf(name) !== names.lastIndexOf(name));

  expect(new Set(names).size).toBe(names.length - 1);
  expect(shared.map(([path]) => path)).toEqual(['tasks.taskUpdate.snackBar', 'tasks.assign.snackBar']);
});

test('names are made of the key path and at most an argument list, except the known odd ones', () => {
  const regular = all.filter(
    ([path, name]) => name.replace(argumentList, '') === `app::${path.replaceAll('.', '::')}`,
  );

  expect(all.length - regular.length).toBe(106);
});

test.each([
  ['app::customers', events.customers, 'custId'],
  ['app::expenses', events.expenses, 'expenseId'],
  ['app::approvals', events.approvals, 'appointmentId|type'],
  ['app::reminders::appointments', events.reminders.appointments, 'appointmentId'],
  ['app::reminders::followups', events.reminders.followups, 'appointmentId'],
  ['app::reminders::supports', events.reminders.supports, 'supportId'],
])('the paging and take-action events of %s are named alike', (stem, list, subject) => {
  expect([list.pagination.next, list.init_take_action, list.autoSave, list.bypass_to_take_action]).toEqual([
    `${stem}(forward)`,
    `${stem}::initTakeAction(${subject})`,
    `${stem}::autoSave::takeAction(element|value)`,
    `${stem}::bypass(summary)`,
  ]);
});
