import { expect, test } from 'vitest';
import { summaryGroups } from './summary_groups';

test('a tag is shown once, with all that carries it on any tab', () => {
  const photo = { label: 'Photo', tab: 'business' };
  const mobile = { label: 'Mobile', tab: 'business', tag: '' };
  const city = { label: 'City', tab: 'business', tag: 'Reach' };
  const state = { label: 'State', tab: 'more', tag: 'Reach' };
  const note = { label: 'Note', tab: 'business' };
  const summary = [photo, mobile, state, city, { ...city, label: 'Town' }, note, null];
  const reach = { tag: 'Reach', items: [state, city, { ...city, label: 'Town' }] };
  expect(summaryGroups(summary, 'business')).toEqual([{ items: [photo, mobile] }, reach, { items: [note] }]);
  expect(summaryGroups(summary, 'more')).toEqual([reach]);
  expect(summaryGroups(summary)).toEqual([{ items: [photo, mobile] }, reach, { items: [note] }]);
  expect(summaryGroups(undefined, 'more')).toEqual([]);
});
