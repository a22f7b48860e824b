/*
 * Checks which records a select offers, when it takes back a choice that is no longer offered, and
 * what it reports. The fields are drawn in a real form, so a change to the region field reaches
 * the selects that depend on it. A lost choice is reported from a timer, which is why tests wait a
 * turn before they read such reports. Reading the reports empties them, so each expectation covers
 * the steps since the last read.
 */
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import type { FieldDefinition } from '../types';
import { showForm } from './filled_form';

type Form = ReturnType<typeof showForm>;

const regions = [
  { id: 5, name: 'Tamil Nadu' },
  { id: 6, name: 'Karnataka' },
];
/**
 * The owner of a city comes as a number or as a list of texts, so a filter has to handle both:
 * Salem belongs to 5 as well as 7.
 */
const cities = [
  { id: 51, name: 'Madurai', region: 5, hasOffice: true },
  { id: 52, name: 'Salem', region: ['5', '7'] },
  { id: 61, name: 'Mysuru', region: 6, hasOffice: true },
];
const local = { regions, cities };

const region = { type: 'local', label: 'Region', lookup: 'regions', tag: 'Place' };
const city = { ...region, label: 'City', lookup: 'cities', parent: 'region', filter_key: 'region' };

/**
 * The first entry stands for no choice and is left out.
 */
const offered = (form: Form, name: string): string[] =>
  [...form.find<HTMLSelectElement>(name).options].slice(1).map(({ text }) => text);
/**
 * Runs after timers that are already due, and act applies the redraws that they cause before the
 * test goes on.
 */
const nextTurn = () => act(() => new Promise((done) => setTimeout(done)));

/** Opens a select that is searched, and taps entries of its list. */
function search(form: Form, name: string, ...entries: string[]): void {
  form.tap(name);
  // The id of the list ties the lookup to this field, so entries of another searched select on the
  // page can't be tapped by mistake.
  const list = form.find(name).getAttribute('aria-controls');
  for (const entry of entries) {
    const options = [...form.page.querySelectorAll<HTMLElement>(`#${list} > li`)];
    act(() => options.find(({ textContent }) => textContent === entry)?.click());
  }
}

test.each<[string, Partial<FieldDefinition>, string[]]>([
  ['its section', {}, ['Madurai', 'Salem']],
  ['another section', { tag: 'Elsewhere' }, ['Madurai', 'Salem', 'Mysuru']],
  ['no section', { tag: null }, ['Madurai', 'Salem', 'Mysuru']],
  ['its section, of which some count', { lookup_filter: 'hasOffice' }, ['Madurai']],
])('a select follows the field that it names when that stands in %s', (_, definition, names) => {
  // Region '5' keeps Madurai and Salem. If the tags differ or are null, the parent is not found
  // and all three cities stay; with the flag, Salem drops out because it has no hasOffice.
  const form = showForm({ region: { ...region, value: '5' }, city: { ...city, ...definition } }, { local });
  expect(offered(form, 'City')).toEqual(names);
});

test('a choice that its list has lost is taken back, unless that list may still come', async () => {
  const form = showForm(
    {
      region: { ...region, value: 5 },
      city: { ...city, value: '51' },
      area: { ...city, label: 'Area', lookup: 'none', value: '1' },
      office: { ...city, label: 'Office', type: 'master', value: '1' },
    },
    { local },
  );
  await nextTurn();
  // The list 'none' is missing from the form's own lists, which counts as a loss, so area is
  // cleared. Office points to master data that is empty here, so its choice stays, and city 51
  // does belong to region 5.
  expect(form.reports()).toEqual([['area', null]]);

  form.choose('Region', 'Region');
  await nextTurn();
  // A parent without a value filters nothing, so Madurai is offered again and the choice survives.
  expect(form.find('City').value).toBe('51');
  form.choose('Region', 'Karnataka');
  expect(form.reports()).toEqual([
    ['region', null],
    ['region', '6'],
  ]);
  await nextTurn();
  // Region 6 offers Mysuru alone, so 51 is lost. Its report comes a turn after the region's, which
  // is why the read above doesn't hold it.
  expect(form.reports()).toEqual([['city', null]]);
});

test('a choice that the filters of its own select hide is taken back, and the field says that it is required', async () => {
  const office = { ...region, label: 'Office', lookup: 'cities', lookup_filter: 'hasOffice', value: '52' };
  const form = showForm(
    {
      region: { ...region, value: '5' },
      branch: {
        ...region,
        label: 'Branch',
        lookup: 'cities',
        lookup_addtional_filter: 'region',
        lookup_addtional_filter_parent_key: 'region',
        value: '51',
      },
      office: { ...office, validators: [] },
      closed: { ...office, label: 'Closed office', disabled: true },
    },
    { local },
  );
  await nextTurn();
  // Salem is in the list but lacks hasOffice, so the filter hides it and the choice goes. Branch
  // keeps 51, which region '5' allows.
  expect(form.reports()).toEqual([['office', null]]);
  expect(form.text()).toContain('This field is required');
  const closed = form.find<HTMLSelectElement>('Closed office');
  // A disabled select skips its filters, so the same value 52 is still offered, shows its name and
  // is not taken back.
  expect(closed.selectedOptions[0]?.text).toBe('Salem');

  form.choose('Region', 'Karnataka');
  await nextTurn();
  expect(form.reports()).toEqual([
    ['region', '6'],
    ['branch', null],
  ]);
});

test('a select may be narrowed by any field of the form, and by a list of its own until that has a value', () => {
  const form = showForm(
    {
      region: { ...region, tag: null },
      city: {
        type: 'local',
        label: 'City',
        lookup: 'cities',
        lookup_addtional_filter: 'region',
        lookup_addtional_filter_parent_key: 'region',
        lookup_addtional_filter_default_keys: ['61'],
      },
    },
    { local: { regions, cities: [...cities, { id: '61', name: 'Mysore', region: 6 }] } },
  );
  // The driving field has no value yet, so the default keys decide. Both 61 and '61' would match
  // them, but repeated ids are removed first and the earlier record, Mysuru, stays.
  expect(offered(form, 'City')).toEqual(['Mysuru']);
  form.choose('Region', 'Tamil Nadu');
  // Once the region has a value, the default keys no longer count: Mysuru goes, and the two cities
  // of region 5 appear. The region is found although neither field names a section.
  expect(offered(form, 'City')).toEqual(['Madurai', 'Salem']);
});

test('a choice is kept as a draft before it is reported, and may have a hint of its own', () => {
  const form = showForm(
    { region: { ...region, saveLocal: true, tip: 'New office', show_tip_on_value: ['6'] } },
    { local },
  );
  expect(form.text()).not.toContain('New office');
  form.choose('Region', 'Karnataka');
  expect(form.text()).toContain('New office');
  expect([form.drafts(), form.reports()]).toEqual([[['region', '6']], [['region', '6']]]);
});

test('a list is searched by any part of its names, which may be numbers', () => {
  const sizes = [
    { id: 1, name: 50 },
    { id: 2, name: 'Over 150' },
    { id: 3, name: 'Any' },
  ];
  const form = showForm(
    { size: { ...region, label: 'Size', load_on_search: true } },
    { local: { regions: sizes } },
  );
  // The space at the end must not count, and the numeric name 50 has to be compared as text; '50'
  // is also found inside 'Over 150'.
  form.type('Size', '50 ');
  expect([...form.page.querySelectorAll('[role=option]')].map(({ textContent }) => textContent)).toEqual([
    '50',
    'Over 150',
  ]);
});

test('a searched select reports the id as it came, or all that is chosen with its names', () => {
  const form = showForm(
    {
      one: { ...region, label: 'One', type: 'searchable-combo', lookup_from: 'local' },
      all: { ...region, label: 'All', options: 'multi', value: '6' },
    },
    { local },
  );
  search(form, 'One', 'Karnataka');
  form.tap('Clear');
  // The field starts with the bare id '6', so tapping Tamil Nadu adds to it and tapping Karnataka
  // then removes it.
  search(form, 'All', 'Tamil Nadu', 'Karnataka');
  form.tap('Remove Tamil Nadu');
  const [south, north] = [
    { label: 'Tamil Nadu', value: 5 },
    { label: 'Karnataka', value: 6 },
  ];
  // The single select reports the plain number 6, while the multiple one reports label and value
  // pairs, with the bare '6' already replaced by Karnataka's entry. Clearing either reports null,
  // never an empty list.
  expect(form.reports()).toEqual([
    ['one', 6],
    ['one', null],
    ['all', [north, south]],
    ['all', [south]],
    ['all', null],
  ]);
});
