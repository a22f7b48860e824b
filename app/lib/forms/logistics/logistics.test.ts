/*
 * Tests the materials field through its page and, for drafts, through the form's state machine
 * alone. The page tests bind the bus events to the model themselves, so a tap or a typed text goes
 * from panel to bus to model and back to the page.
 */
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { FormStateMachine } from '../../state_machine/form_state_machine';
import { formOf } from '../../state_machine/scenario';
import { showLines } from '../line_scenario';
import type { Logistics } from './logistics';

const { add, update, delete: remove } = events.logistics;
const materials = [
  { id: '1', name: 'Brochures' },
  { id: '2', name: 'Dongles' },
];
const today = dayjs().format('YYYY-MM-DD');

function showMaterials() {
  const form = showLines<Logistics>('logistics', 'logistics', { materials });
  // The bus outlives a test. Handlers left from an earlier one would go on editing that test's
  // form.
  for (const name of [add, update, remove]) BUS.unbind<never>(name);
  BUS.bind(add, () => form.edit((lines) => lines.addLogistics()));
  BUS.bind(update, (...edit) => form.edit((lines) => lines.updateLogistics(...edit)));
  BUS.bind(remove, (index) => form.edit((lines) => lines.deleteLogistics(index)));
  return form;
}

test('a material needs all but the comments', () => {
  const form = showMaterials();
  // Material, quantity, reason and expected date; the comments have no check.
  expect(form.text().match(/This field is required/g)).toHaveLength(4);
  form.pick('Dongles');
  form.type('Reason', 'Fair in Hubballi');
  form.type('Expected Date', dayjs().subtract(1, 'day').format('YYYY-MM-DD'));
  form.type('Quantity', '0.5');
  expect(form.text()).toContain('Qty should not be negative or zero');
  expect(form.text()).toContain('Date should not be in past');
  form.type('Expected Date', today);
  expect(form.isValid()).toBe(false);
  form.type('Quantity', '1.5');
  expect(form.isValid()).toBe(true);
  const sent = { material_id: '2', quantity: '1.5', reason: 'Fair in Hubballi', expected_date: today };
  expect(form.data()).toEqual([{ ...sent, comments: null }]);
});

test('the same material may be asked for twice, and the last line stays', () => {
  const form = showMaterials();
  form.pick('Brochures');
  // The panel sends no event while its line is the only one, so this tap changes nothing.
  form.tap('Delete Brochures');
  expect(form.panels()).toEqual(['+Brochures']);
  form.tap('ADD MATERIAL');
  expect(document.activeElement?.textContent).toBe('Material');
  form.pick('Brochures');
  expect(form.panels()).toEqual(['Brochures', '+Brochures']);
  // A folded panel draws no boxes, so the text can only land in the second line.
  form.type('Quantity', '3');
  form.tap('Delete Brochures');
  // The line that stays holds the 3, so the first of the two equal titles was deleted.
  expect(form.panels()).toEqual(['+Brochures']);
  expect(form.data()).toMatchObject([{ material_id: '1', quantity: '3' }]);
});

test('a form that was left half filled in has its lines after a restart', async () => {
  const data = formOf({ logistics: { type: 'logistics' } });
  const open = async () => {
    const form = new FormStateMachine({ path: '', submitPath: '/half_filled' });
    await form.init({ data });
    return form;
  };
  const before = await open();
  before.change<Logistics>('logistics', (materials) => {
    materials.addLogistics();
    materials.addLogistics();
    materials.updateLogistics(1, 'reason', 'Fair in Hubballi');
    materials.deleteLogistics(0);
  });
  const after = await open();
  expect(after.values.logistics).toMatchObject([{ reason: 'Fair in Hubballi' }, { reason: null }]);
});
