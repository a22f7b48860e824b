/*
 * Fills in a combined date and time field through the controls of a real form, and checks what is
 * reported, what is shown and whether the form can be saved. Each call of `form.reports()` empties
 * the list, so an expectation covers only what came since the last one.
 */
import { expect, test } from 'vitest';
import { showForm } from './filled_form';

const field = { type: 'datetime_calendar', label: 'Demo' };

test('a day and a time are one value, and with one of them missing the form waits for the other', () => {
  const form = showForm({ demo: field });
  const isSavable = () => form.model.getState().validations.model;
  form.type('Demo', '2024-03-05');
  expect(form.reports()).toEqual([]);
  expect(form.text()).toContain('05/03/2024');
  expect(form.text()).toContain('The time is missing');
  expect(isSavable()).toBe(false);

  form.type('Time:', '10:30');
  form.type('Demo', '2024-03-06');
  expect(isSavable()).toBe(true);
  // Emptying the time withdraws the reported value with a null, while the day stays on show.
  form.type('Time:', '');
  expect(form.reports()).toEqual([
    ['demo', '2024-03-05T10:30'],
    ['demo', '2024-03-06T10:30'],
    ['demo', null],
  ]);
  expect(form.text()).toContain('06/03/2024');
  expect(isSavable()).toBe(false);

  // Clearing the date empties the time as well, so the field is wholly empty rather than half
  // filled, and the form can be saved again.
  form.type('Time:', '11:00');
  form.tap('Clear date');
  expect(form.reports()).toEqual([
    ['demo', '2024-03-06T11:00'],
    ['demo', null],
  ]);
  expect(form.text()).toContain('DD/MM/YYYY');
  expect(isSavable()).toBe(true);
  form.type('Time:', '11:00');
  expect(form.text()).toContain('The date is missing');
});

test('it opens with the day and time of its value, so that another day keeps the time', () => {
  const form = showForm({ demo: { ...field, value: '2024-03-05T10:30' } });
  expect(form.find('Time:').value).toBe('10:30');
  form.type('Demo', '2024-03-07');
  expect(form.reports()).toEqual([['demo', '2024-03-07T10:30']]);

  // A null from outside the controls has to empty both halves.
  form.change((model) => model.autoSave('demo', null));
  expect(form.find('Time:').value).toBe('');
  expect(form.text()).toContain('DD/MM/YYYY');
});
