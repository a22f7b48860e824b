/*
 * Checks what the boxes for text, numbers, dates and times show, and when and in what form they
 * report. The tests draw a form from a definition, type into fields found by their labels, and
 * compare the calls that reach the form. `reports()` and `drafts()` give what has come in since
 * they were last asked, so the order of these checks matters within a test. A text is typed at one
 * go, and leaving the box is a step of its own.
 */
import { act } from 'preact/test-utils';
import { describe, expect, test, vi } from 'vitest';
import { succeeded } from '../../outcome';
import { formOf } from '../scenario';
import { showForm } from './filled_form';

test('a text is reported once the user has left it, a text block with every letter', () => {
  const form = showForm({
    shop: { type: 'text', label: 'Shop', saveLocal: true },
    notes: { type: 'text_block', label: 'Notes', saveLocal: true },
  });
  form.type('Shop', 'Kadamba');
  expect(form.reports()).toEqual([]);
  form.leave('Shop');
  expect(form.reports()).toEqual([['shop', 'Kadamba']]);
  form.type('Shop', '');
  form.leave('Shop');
  // For an emptied box the report is null, while the draft is an empty string.
  expect(form.reports()).toEqual([['shop', null]]);
  expect(form.drafts()).toEqual([
    ['shop', 'Kadamba'],
    ['shop', ''],
  ]);

  // Four changes make four reports but no draft yet. The drafts that follow are 'Close', the fifth
  // change, and the final 'Closed'.
  for (const text of ['C', 'Cl', 'Clo', 'Clos']) form.type('Notes', text);
  expect(form.reports()).toHaveLength(4);
  expect(form.drafts()).toEqual([]);
  form.type('Notes', 'Close');
  form.type('Notes', 'Closed');
  form.leave('Notes');
  expect(form.reports().at(-1)).toEqual(['notes', 'Closed']);
  expect(form.drafts()).toEqual([
    ['notes', 'Close'],
    ['notes', 'Closed'],
  ]);
});

test.each(['text', 'number'])(
  'a %s is judged while it is typed, and sent as it stands in its box',
  (type) => {
    const form = showForm({ code: { type, label: 'Code', validators: [{ min_length: 3 }] } });
    const isSavable = () => form.model.getState().validations.model;
    form.type('Code', '12');
    expect(form.text()).toContain('Should be of min 3 chars long');
    // The third character makes the form savable, though the text has not been reported yet.
    form.type('Code', '123');
    expect(form.text()).not.toContain('Should be');
    expect(isSavable()).toBe(true);
    expect(form.reports()).toEqual([]);
    // Sending the form reports the text while the user is still in the box, so that the last
    // typing isn't left out.
    act(() => void form.model.takeAction({ send: async (values) => succeeded(values) }));
    expect(form.reports()).toEqual([['code', '123']]);
  },
);

describe('a text that is being typed', () => {
  test('stays when the form changes around it, and gives way to a value that the form sets', () => {
    const form = showForm({
      shop: { type: 'text', label: 'Shop' },
      city: { type: 'text', label: 'City' },
    });
    form.type('Shop', 'Kadamba');
    // A change to another field, and then to this field's definition, leaves the typed text alone.
    // A value set for the field itself does replace it.
    form.change((model) => model.autoSave('city', 'Madurai'));
    form.change((model) => model.define('shop', { tip: 'As on the sign' }));
    expect(form.find('Shop').value).toBe('Kadamba');
    expect(form.text()).toContain('As on the sign');

    form.change((model) => model.autoSave('shop', 'Chellam Stores'));
    expect(form.find('Shop').value).toBe('Chellam Stores');
  });

  test('is gone once the user has left a field that takes no changes', () => {
    const shop = { type: 'text_block', label: 'Shop', value: 'Kadamba', disabled_on_edit: true };
    const form = showForm({ shop }, { mode: 'edit' });
    form.type('Shop', 'Chellam');
    expect(form.find('Shop').value).toBe('Chellam');
    form.leave('Shop');
    expect(form.find('Shop').value).toBe('Kadamba');
    // The user is told once why a text is refused.
    expect(form.reports()).toEqual([['shop', 'Chellam']]);
  });

  test('never shows in the form of another record', () => {
    const shop = { type: 'text', label: 'Shop' };
    const form = showForm({ shop });
    form.type('Shop', 'Kadamba');
    form.change((model) => void model.init({ id: 'another', data: formOf({ shop }) }));
    expect(form.find('Shop').value).toBe('');
  });

  test('is reported when the user goes back to another page, before its own is gone', () => {
    const form = showForm({ shop: { type: 'text', label: 'Shop' } });
    form.type('Shop', 'Kadamba');
    // The form is still drawn here, so the report has to come from the event and not from its
    // removal.
    act(() => void window.dispatchEvent(new Event('popstate')));
    expect(form.reports()).toEqual([['shop', 'Kadamba']]);
  });
});

// A year typed digit by digit passes through complete dates: on the way to 2024 the box holds the
// years 0002, 0020 and 0202. Such a date is neither reported nor kept when the box is left.
test.each([
  ['date', {}, '2024-03-05', '0002-03-05'],
  ['date', { directEdit: true }, '2024-03-05', '0202-03-05'],
  ['datetime', {}, '2024-03-05 09:30', '0002-03-05T09:30'],
])('a %s keeps its value while another year is typed (%o)', (type, definition, value, typed) => {
  const form = showForm({ visit: { type, label: 'Visit', value, ...definition } });
  form.type('Visit', typed);
  form.leave('Visit');
  expect(form.reports()).toEqual([]);
  expect(form.find('Visit').value).toBe(value.replace(' ', 'T'));
});

test('the mouse wheel leaves a number box instead of counting in it', () => {
  const form = showForm({ count: { type: 'number', label: 'Count', value: '7' } });
  form.type('Count', '8');
  // Browsers count up or down in a focused number box when the wheel turns, so losing the focus is
  // what keeps the 8.
  act(() => void form.find('Count').dispatchEvent(new Event('wheel')));
  expect(document.activeElement).not.toBe(form.find('Count'));
});

test.each([
  ['date', { directEdit: true }, '2024-03-05', '2024-03-05'],
  ['datetime', {}, '2024-03-05T09:30', '2024-03-05 09:30'],
  ['time', {}, '09:30', '09:30'],
])('a %s box shows and reports the value as the servers write it', (type, definition, typed, value) => {
  const form = showForm({ visit: { type, label: 'Visit', value, ...definition } });
  expect(form.find('Visit').value).toBe(typed);
  // Emptied first, so that typing the value the field already has counts as a change.
  form.type('Visit', '');
  form.type('Visit', typed);
  expect(form.reports()).toEqual([
    ['visit', null],
    ['visit', value],
  ]);
});

test.each([
  ['date', '2024-03-05', '2024-03-08'],
  ['datetime', '2024-03-05T09:30', '2024-03-05T11:30'],
  ['time', '09:30', '11:30'],
])(
  'on an iPhone a %s counts once its box is left, not at each stop of the wheels',
  (type, opened, chosen) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone');
    const form = showForm({ visit: { type, label: 'Visit' } });
    form.type('Visit', opened);
    // The first time or date is a stop on the way, such as 09:30 before 11:30, and must not show
    // up among the reports.
    form.type('Visit', chosen);
    expect(form.reports()).toEqual([]);
    form.leave('Visit');
    expect(form.reports()).toEqual([['visit', chosen.replace('T', ' ')]]);
  },
);

test('a date reads the same on every phone, is picked within its limits and can be cleared', () => {
  // The upper limit comes with a time, of which the box gets just the day.
  const limits = { min_date: '2024-03-01', max_date: '2024-03-31T00:00' };
  const form = showForm({ visit: { type: 'date', label: 'Visit', saveLocal: true, ...limits } });
  expect(form.text()).toContain('DD/MM/YYYY');
  expect(form.find('Visit').min).toBe('2024-03-01');
  expect(form.find('Visit').max).toBe('2024-03-31');

  form.type('Visit', '2024-03-05');
  expect(form.text()).toContain('05/03/2024');
  form.tap('Clear date');
  expect(form.text()).toContain('DD/MM/YYYY');
  expect(form.reports()).toEqual([
    ['visit', '2024-03-05'],
    ['visit', null],
  ]);
  expect(form.drafts()).toEqual([
    ['visit', '2024-03-05'],
    ['visit', ''],
  ]);
});

test('a disabled field is plain text under its caption', () => {
  const form = showForm({
    order: { type: 'text', label: 'Order', value: 'SO-11852', disabled: true },
    day: { type: 'date', label: 'Day', value: '2024-03-05', disabled: true },
  });
  expect(form.page.querySelector('input, textarea, button')).toBeNull();
  // Caption and value follow each other without a gap in the page's text. The date stays as it is
  // stored, not turned into 05/03/2024.
  expect(form.text()).toBe('OrderSO-11852Day2024-03-05');
});

// Halves go to the larger number, so 2.5 gives 3 but -2.5 gives -2, and -0.4 gives 0 without a
// minus sign. 9007199254740993 is one more than 2 to the 53rd power, which a JavaScript number
// can't hold: as a number it would end in 992.
test.each([
  ['12.6', '13'],
  ['2.5', '3'],
  ['-2.5', '-2'],
  ['-0.4', '0'],
  ['1e3', '1000'],
  ['9007199254740993', '9007199254740993'],
  ['', null],
])('the number %s is reported as %s', (typed, value) => {
  const form = showForm({ count: { type: 'number', label: 'Count', value: '7.6' } });
  expect(form.find('Count').value).toBe('8');
  form.type('Count', typed);
  expect(form.reports()).toEqual([]);
  form.leave('Count');
  expect(form.reports()).toEqual([['count', value]]);
  expect(form.find('Count').value).toBe(value ?? '');
});

test('an amount keeps its paise when its box is entered and left', () => {
  const form = showForm({ amount: { type: 'number', label: 'Amount', value: 12499.5 } });
  // Left without typing, so the rounded 12500 in the box must not be written over the 12499.5 in
  // the field.
  form.leave('Amount');
  expect(form.model.getField('amount')?.value).toBe(12499.5);
  expect(form.find('Amount').value).toBe('12500');
});

test('what is wrong is tied to its field, and read out only once the user has changed something there', () => {
  const form = showForm({
    city: { type: 'text', label: 'City', validators: [{ min_length: 3 }] },
    paid: { type: 'radio', label: 'Paid by', validators: [] },
  });
  const noteOn = (control: Element | null) =>
    document.getElementById(control?.getAttribute('aria-describedby') ?? '');
  // Both fields are empty from the start, so each has its note at once; a radio group carries it
  // on the fieldset.
  for (const control of [form.find('City'), form.page.querySelector('fieldset')]) {
    expect(noteOn(control)?.textContent).toBe('This field is required');
    expect(noteOn(control)?.getAttribute('aria-live')).toBeNull();
  }
  // Two of three characters: the message changes, and `aria-live` is set now that the user has
  // typed.
  form.type('City', 'Go');
  form.leave('City');
  expect(noteOn(form.find('City'))?.textContent).toContain('min 3 chars');
  expect(noteOn(form.find('City'))?.getAttribute('aria-live')).toBe('polite');
});
