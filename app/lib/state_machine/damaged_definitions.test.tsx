/*
 * Breaks one entry of a form definition at a time and checks that the other fields can still be
 * filled in. Each damaged definition goes through the scenario's server answer, has two fields
 * answered so that rules run, and is then rendered in the real container. The intact sample and
 * the odd values are multiplied in nested loops, so the failing pair is passed along as text for
 * the assertion message. The last two tests cover checks that a type does not know and entries
 * that are no fields at all.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { formOf, Scenario, scenario } from './scenario';
import type { FormDefinition } from './types';
import { Container } from './views/container';

/**
 * The condition names the very field that carries the rule, so answering "broken" with '1' meets
 * both onValue and conjunction, and the rule gets as far as its target.
 */
const rules = {
  state: 'on',
  onValue: ['1'],
  target: ['next'],
  conjunction: [{ key: 'broken', value: ['1'] }],
};

/** A field with everything that a definition can say of one. */
const SOUND = {
  label: 'Status',
  value: '1',
  tag: 'Visit',
  tip: 'Since today',
  options: 'single',
  lookup: 'statuses',
  key: 'name',
  parent: 'next',
  filter_key: 'owner',
  validators: ['enum'],
  valid_values: ['1'],
  query_fields: ['next'],
  headers: ['Name'],
  show_tip_on_value: ['1'],
  min_date: '2024-01-01',
  transitions: [
    { ...rules, type: 'state' },
    { ...rules, type: 'validation', targetValidation: 'none' },
  ],
  modifications: [{ type: 'label_mapper', onValue: { 1: 'Since when?' }, target: ['next'] }],
};
const TYPES = ['text', 'date', 'local', 'file', 'image_upload', 'table'];
/**
 * A number, null, a nested object and a list with a null in it: between them they miss the shape
 * wanted by entries that expect text, a list or a map.
 */
const ODD = [3, null, { a: { b: 1 } }, [null, { a: 1 }]];

/**
 * Answering "broken" first matters: damage in transitions or modifications may only come to light
 * when a value sets the rules off.
 */
async function expectRestToWork(definition: FormDefinition, damage: string): Promise<void> {
  const form = await new Scenario({ keeps: 'forVisit' }).serverAnswers(definition).open();
  form.answer('broken', '1').answer('rest', 'Fine');
  const { formElements, validations, local, loading } = form.form.getState();
  const page = document.createElement('div');
  const props = { formElements, validations, localMaster: local, masterStore: {}, eventRoot: {} };
  act(() => render(<Container {...props} />, page));
  expect(page.querySelector<HTMLTextAreaElement>('[aria-label=Rest]')?.value, damage).toBe('Fine');
  expect(loading, damage).toBe(false);
  render(null, page);
}

const withField = (field: object) => formOf({ broken: field, next: {}, rest: { label: 'Rest' } });

test.each(TYPES)('whatever is broken in a field of type "%s", the rest of the form works', async (type) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  for (const key of Object.keys(SOUND)) {
    for (const odd of ODD) {
      // The computed key comes last and so replaces the intact entry. SOUND has no type of its
      // own, hence the type under test stays as it is.
      const definition = withField({ ...SOUND, type, [key]: odd });
      await expectRestToWork(definition, `${key}: ${JSON.stringify(odd)}`);
    }
  }
});

test.each([
  ['local', ['min', 'max', 'range']],
  ['date', ['min', 'max']],
  ['number', ['min_length', 'max_value', 'file_type', 'lesser_then_constant_field', 'assigned_not_allowed']],
])('a malformed check of a field of type "%s" is left out', async (type, checks) => {
  for (const check of checks) {
    for (const odd of ODD) {
      const definition = withField({ type, validators: [{ [check]: odd }] });
      await expectRestToWork(definition, `${check}: ${JSON.stringify(odd)}`);
    }
  }
});

test('a check that comes to nothing, since the type of the field does not know it, is warned of', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const atLeast = { min_value: 5 };
  const form = scenario({
    name: { validators: ['none', atLeast, 'e-mail'] },
    age: { type: 'number', validators: ['none', atLeast] },
  });
  // With 3 entered, the minimum of 5 holds "age" back and makes the form unsavable, while "name",
  // which has no type that knows the check, shows no message.
  form.answer('name', '3').answer('age', '3').expectNoMessage('name').expectSavable(false);
  // 'none' is missing from the expected calls: it asks for no check on purpose and must not be
  // warned of.
  expect(warn.mock.calls).toEqual([
    [expect.stringContaining('"name"'), atLeast],
    [expect.stringContaining('"name"'), 'e-mail'],
  ]);
});

test('entries that are no fields, lists or conditions are passed over', async () => {
  const rule = { type: 'state', state: 'on', onValue: '1', target: null, conjunction: [null, { key: 5 }] };
  const numbered = { id: 7, type: 'text', state: 'on', validators: 'none', transitions: [null, rule] };
  const form = new Scenario({ keeps: 'forVisit' }).serverAnswers({
    definitions: [null, numbered, 'odd'],
    local: 5,
  });
  await form.open();
  // The id was the number 7 in the definition, yet the field is found under the text '7'.
  form.answer('7', '1').expectShown('7').expectValue('7', '1');
});
