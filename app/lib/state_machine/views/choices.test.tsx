/*
 * Checks the fields that offer a fixed set of choices by drawing them in a form, tapping or
 * choosing by visible name, and comparing what the form reported. Reports are pairs of field id
 * and value, and reading them also starts a new log, so a later read holds just what came after.
 * The last test draws the drop-down by itself, without a form, to redraw it with values of its
 * own.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import { ComboFor } from './combo_for';
import { showForm } from './filled_form';

const payments = [
  { id: 1, name: 'Cash' },
  { id: 2, name: 'Cheque' },
];
const steps = [
  { id: 'licence', name: 'Licence', tag: 'Before the visit', status: 'completed' },
  { id: 7, name: 'Training', tag: 'At the shop' },
  { id: 'other', name: 'Anything else' },
];

test('a radio is chosen by its id, whether that came as a number or a text, and has its own hint', () => {
  const form = showForm(
    {
      mode: {
        type: 'local',
        options: 'radio',
        label: 'Paid by',
        lookup: 'payments',
        value: '2',
        tip: 'Ask for a receipt',
        tip_mapper: { 2: 'Takes three days to clear' },
      },
    },
    { local: { payments } },
  );
  expect(form.find('Cheque').checked).toBe(true);
  expect(form.text()).toContain('Takes three days to clear');
  form.tap('Cash');
  // The radio reports the text '1' although the record's id is the number 1, so whoever receives a
  // report has to accept either form.
  expect(form.reports()).toEqual([['mode', '1']]);
  expect(form.find('Cash').checked).toBe(true);
  expect(form.text()).toContain('Ask for a receipt');
});

test('boxes report what is ticked in the order of ticking, and null when nothing is', () => {
  const field = { type: 'checkbox', lookup: 'modes.payments' };
  const form = showForm({ all: { ...field, label: 'Accepts' } }, { masterStore: { modes: { payments } } });
  // Each name is tapped twice, first to tick and then to untick: Cheque gives [2], Cash [2, 1],
  // Cheque again leaves [1], and Cash again leaves nothing, which is reported as null instead of
  // an empty list.
  for (const name of ['Cheque', 'Cash', 'Cheque', 'Cash']) form.tap(name);
  expect(form.reports()).toEqual([
    ['all', [2]],
    ['all', [2, 1]],
    ['all', [1]],
    ['all', null],
  ]);

  const single = showForm(
    { one: { ...field, label: 'Prefers', single: true } },
    { masterStore: { modes: { payments } } },
  );
  // With single, tapping Cash while Cheque is ticked gives [1] and not [2, 1]; the second tap on
  // Cash empties the choice.
  for (const name of ['Cheque', 'Cash', 'Cash']) single.tap(name);
  expect(single.reports()).toEqual([
    ['one', [2]],
    ['one', [1]],
    ['one', null],
  ]);
});

test('once an option has a tag, boxes and drop-downs offer the tagged ones alone, in their groups', () => {
  const form = showForm(
    {
      done: { type: 'local', options: 'checkbox_list', label: 'Done', lookup: 'steps' },
      next: { type: 'local', label: 'Next', lookup: 'steps' },
    },
    { local: { steps } },
  );
  // The checkbox view draws legends for the tags alone, so 'Done' comes from the field wrapper
  // around the groups.
  expect([...form.page.querySelectorAll('legend')].map(({ textContent }) => textContent)).toEqual([
    'Done',
    'Before the visit',
    'At the shop',
  ]);
  expect(
    [...form.page.querySelectorAll('optgroup')].map(({ label, textContent }) => [label, textContent]),
  ).toEqual([
    ['Before the visit', 'Licence'],
    ['At the shop', 'Training'],
  ]);
  expect(form.text()).not.toContain('Anything else');
  form.choose('Next', 'Training');
  // The entry for no choice carries the field's label, so choosing 'Next' in the field 'Next'
  // clears it and reports null.
  form.choose('Next', 'Next');
  expect(form.reports()).toEqual([
    ['next', 7],
    ['next', null],
  ]);
});

test('a yes or no is "1" or "0"', () => {
  const form = showForm({ sms: { type: 'boolean', label: 'Send an SMS', value: true } });
  // The stored value true does not match '1', so the switch starts off and the first tap turns it
  // on.
  expect(form.find('Send an SMS').checked).toBe(false);
  form.tap('Send an SMS');
  form.tap('Send an SMS');
  expect(form.reports()).toEqual([
    ['sms', '1'],
    ['sms', '0'],
  ]);
});

test('lists and tables for reading show what there is, whatever shape an entry has', () => {
  const form = showForm(
    {
      included: { type: 'checklist', label: 'Included', lookup: 'included' },
      slabs: { type: 'table', label: 'Slabs', value: [[1, null], null, { orders: 'More', bonus: '5%' }] },
    },
    { local: { included: ['Training', 'Training', { id: 1, name: 'Support' }] } },
  );
  const texts = (selector: string) =>
    [...form.page.querySelectorAll(selector)].map(({ textContent }) => textContent);
  expect(texts('li')).toEqual(['Training', 'Training', 'Support']);
  // Three rows go in and two come out: the null row is skipped, while the null cell in the first
  // row merely adds no text.
  expect(texts('tr')).toEqual(['1', 'More5%']);
});

test('a choice that the form refuses is taken back at once', () => {
  // In edit mode this flag makes the form keep the value '1'. The browser has already changed the
  // control by then, so each view must set it back although its value is the same as before.
  const refused = { lookup: 'payments', disabled_on_edit: true, value: '1' };
  const form = showForm(
    {
      sms: { ...refused, type: 'boolean', label: 'Send an SMS' },
      mode: { ...refused, type: 'local', label: 'Paid by' },
      other: { ...refused, type: 'local', label: 'Or by', options: 'radio' },
    },
    { local: { payments }, mode: 'edit' },
  );
  form.tap('Send an SMS');
  form.choose('Paid by', 'Cheque');
  form.tap('Cheque');
  expect(form.find('Send an SMS').checked).toBe(true);
  expect(form.find('Paid by').value).toBe('1');
  expect(form.find('Cheque').checked).toBe(false);
});

test('a drop-down takes the text of a record for its value when it has no other, and shows only its own choices', () => {
  const page = document.createElement('div');
  const named = [
    { id: '1', name: 'Cash' },
    { id: '2', name: 'Cheque' },
  ];
  // Drawing into the same page updates the existing select, so each round starts from what the
  // last one left. The records have no 'code' property, which is why their names serve as values.
  const draw = (selectedVal: unknown) =>
    act(() =>
      render(<ComboFor options={named} selectedVal={selectedVal} changeHandler={() => {}} id="code" />, page),
    );
  const shown = () => {
    const select = page.querySelector('select');
    return select?.options[select.selectedIndex]?.text;
  };
  draw('Cheque');
  expect(shown()).toBe('Cheque');
  // 'Barter' is no record's value, so it has to fall back to the placeholder like the unset ones.
  // A select given a value that it lacks would show nothing, and shown() would be undefined.
  for (const nothing of [undefined, null, '', 'Barter']) {
    draw(nothing);
    expect(shown()).toBe('Select a value');
  }
});
