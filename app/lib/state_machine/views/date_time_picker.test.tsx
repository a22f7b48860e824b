import { expect, test } from 'vitest';
import { showForm } from './filled_form';

const field = { type: 'datetime_calendar', label: 'Demo' };

test('a day and a time are reported together, once both are there', () => {
  const form = showForm({ demo: field });
  form.type('Demo', '2024-03-05');
  expect(form.reports()).toEqual([]);
  expect(form.text()).toContain('05/03/2024');
  form.type('Time:', '10:30');
  form.type('Demo', '2024-03-06');
  form.type('Time:', '');
  expect(form.reports()).toEqual([
    ['demo', '2024-03-05T10:30'],
    ['demo', '2024-03-06T10:30'],
    ['demo', null],
  ]);
  expect(form.text()).toContain('06/03/2024');
  form.type('Time:', '11:00');
  form.tap('Clear date');
  expect(form.reports()).toEqual([
    ['demo', '2024-03-06T11:00'],
    ['demo', null],
  ]);
  expect(form.text()).toContain('DD/MM/YYYY');
});

test('it opens with the day and time of its value, so that another day keeps the time', () => {
  const form = showForm({ demo: { ...field, value: '2024-03-05T10:30' } });
  expect(form.find('Time:').value).toBe('10:30');
  form.type('Demo', '2024-03-07');
  expect(form.reports()).toEqual([['demo', '2024-03-07T10:30']]);

  form.change((model) => model.autoSave('demo', null));
  expect(form.find('Time:').value).toBe('');
  expect(form.text()).toContain('DD/MM/YYYY');
});
