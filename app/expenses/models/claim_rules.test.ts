/*
 * Runs the rules of a claim inside a real form state machine, with fields made from plain data.
 * The tests answer fields as a user would and then read what the form says: the messages of the
 * end, or the first field that still misses something. They cover what is easily lost when the
 * rules settle again: a replaced check, a form left during a save, and a field that is hidden
 * after it was filled.
 */
import { expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { formOf } from '../../lib/state_machine/scenario';
import { ClaimRules, startOf, WRONG_DATES } from './claim_rules';

const claimForm = () =>
  new FormStateMachine({
    path: '',
    submitPath: '',
    bus: new EventBus(),
    rules: (form) => new ClaimRules(form, null),
  });

test('the end of a claim is held against its start also when another answer changes the checks of the end', () => {
  const form = claimForm();
  const transitions = [
    { type: 'validation', onValue: ['Local'], target: ['to_date'], targetValidation: 'required' },
  ];
  const day = { type: 'datetime', value: '2026-03-04T09:00' };
  form.compile(formOf({ from_date: day, to_date: day, travel_type: { transitions } }));
  form.answer('travel_type', 'Local');
  expect(form.getField('to_date')?.toElement().element.messages).toEqual([WRONG_DATES]);
});

test('a claim that comes back from being saved holds its end against its newest start alone', async () => {
  // The request never gets an answer, so claim 1 is still being saved while claim 2 is opened and
  // claim 1 comes back.
  vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  const form = claimForm();
  const dates = { from_date: { value: '2026-03-04T09:00' }, to_date: { value: '2026-03-05T09:00' } };
  const open = (id: string) => form.init({ id, data: formOf(dates) });
  await open('1');
  form.takeAction();
  await open('2');
  await open('1');
  form.answer('from_date', '2026-03-01T09:00');
  // The new end, 2 March, lies after the new start of 1 March but before the old one of 4 March. A
  // check left over from the old start would put a message here.
  form.answer('to_date', '2026-03-02T09:00');
  expect(form.getField('to_date')?.toElement().element.messages).toEqual([]);
});

test('a start that was put in for another kind of claim holds nothing back, and a blank claim is none', () => {
  const form = claimForm();
  const toggle = { type: 'state', onValue: ['Local'], target: ['from_date'], state: 'on' };
  form.compile(formOf({ travel_type: { transitions: [toggle] }, from_date: {}, to_date: {} }));
  const shortOf = () => form.fields.find(({ missing }) => missing)?.object.id;
  expect(shortOf()).toBe('travel_type');
  form.answer('travel_type', 'Local');
  form.answer('from_date', '2026-03-04T09:00');
  form.answer('to_date', '2026-03-02T09:00');
  expect(shortOf()).toBe('to_date');
  // This answer isn't among the toggle's values, so the start is hidden again. Its 4 March stays
  // out of the comparison, and the end of 2 March passes.
  form.answer('travel_type', 'Own device');
  expect(shortOf()).toBeUndefined();
  expect(startOf(form)).toBe('');
});
