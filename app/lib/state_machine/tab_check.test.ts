/*
 * Takes one form through a series of answers and checks `isIncomplete` after each step, for single
 * fields first and then for the group.
 */
import { expect, test } from 'vitest';
import { scenario } from './scenario';
import { isIncomplete } from './tab_check';

const group = { tag: 'GST' };

test('a tab needs correction when one of its fields or groups does', () => {
  const form = scenario({
    name: { validators: [] },
    number: { ...group, validators: ['group::all_or_none'] },
    owner: group,
    note: { ...group, skip_group_validation: true },
  });
  const check = () => isIncomplete(form.form.getState().formElements);
  expect(check()).toBe(true);
  form.answer('name', 'Kadamba').answer('note', 'later');
  expect(check()).toBe(false);
  // `note` is exempt from the group, so '0' stands against a blank `owner`: one of two is blank.
  form.answer('number', '0');
  expect(check()).toBe(true);
  form.answer('owner', ' ');
  expect(check()).toBe(false);
  form.answer('number', '').answer('owner', null);
  expect(check()).toBe(false);
});
