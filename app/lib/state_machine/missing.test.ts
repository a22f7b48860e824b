/*
 * Checks which fields a form names as holding it back, overall and on one tab through `fieldsOn`.
 * The answers build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { fieldsOn } from './missing';
import { scenario } from './scenario';

test('a form names what holds it back, in order, also in a group that is half filled, and by tab', () => {
  const group = { tag: 'GST', tab: 'more_info' };
  const form = scenario({
    name: { tab: 'summary', validators: [] },
    number: { ...group, validators: ['group::all_or_none'] },
    owner: group,
    note: { ...group, skip_group_validation: true },
  });
  const missing = () => form.form.getState().validations.missing.map(([key]) => idOf(key));
  const idOf = (key: unknown) => form.form.fields.find((field) => field.key === key)?.object.id;
  const onTab = (tab: string) => idOf(fieldsOn(tab, form.form.getState()).missing?.[0]);

  expect(missing()).toEqual(['name']);
  expect([onTab('summary'), onTab('more_info')]).toEqual(['name', undefined]);
  // `note` skips the group's check, so `later` asks nothing of the others. `Meena` in `owner`
  // does, and `number` is now lacking.
  form.answer('note', 'later').answer('owner', 'Meena');
  expect(missing()).toEqual(['name', 'number']);
  // The group is turned round: `0` counts as filled, so `owner` is lacking.
  form.answer('name', 'Kadamba').answer('owner', '').answer('number', '0').expectSavable(false);
  expect([onTab('summary'), onTab('more_info')]).toEqual([undefined, 'owner']);
  form.answer('owner', ' ').expectSavable();
  form.answer('number', '').answer('owner', null).expectSavable();
});
