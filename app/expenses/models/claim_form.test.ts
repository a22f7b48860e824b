/*
 * Compiles a claim form from plain data and checks that the test of its dates outlives a
 * transition that gives the end other validation.
 */
import { expect, test } from 'vitest';
import { EventBus } from '../../context/bus';
import { formOf } from '../../lib/state_machine/scenario';
import { ClaimForm, WRONG_DATES } from './claim_form';

test('the end of a claim is held against its start also when another answer changes the checks of the end', () => {
  const form = new ClaimForm({ path: '', submitPath: '', bus: new EventBus() });
  const transitions = [
    { type: 'validation', onValue: ['Local'], target: ['to_date'], targetValidation: 'required' },
  ];
  // Start and end are the same moment, which already counts as wrong, since the end has to come
  // after the start.
  const day = { type: 'datetime', value: '2026-03-04T09:00' };
  form.compile(formOf({ from_date: day, to_date: day, travel_type: { transitions } }));
  form.answer('travel_type', 'Local');
  expect(form.getField('to_date')?.toElement().element.messages).toEqual([WRONG_DATES]);
});
