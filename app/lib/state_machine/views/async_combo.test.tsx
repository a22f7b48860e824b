/*
 * Drives server-backed select fields through a whole form, with faked timers and a faked fetch,
 * and checks what they ask the server and what they report as chosen. Each test queues its answers
 * first, shows the form, and then lets time pass so that delayed requests go out and their answers
 * are rendered. Reading the questions or reports also empties them, so an expectation covers just
 * what came since the last reading.
 */
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { showForm } from './filled_form';

const select = { type: 'async_combo', url: '/dealers.php' };
const [mehta, meenakshi] = [
  { label: 'Mehta', value: 1 },
  { label: 'Meenakshi', value: 2 },
];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Promises settle while the faked clock advances, and act renders the state that they set before
 * the next line looks. Zero milliseconds are enough for the answer to a request that goes out at
 * once.
 */
const pass = (milliseconds: number) =>
  act(async () => void (await vi.advanceTimersByTimeAsync(milliseconds)));

/**
 * Answers are used up in the order of the requests, whichever field asks. After that, each request
 * gets an empty list.
 */
function answerWith(...answers: unknown[]): void {
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json([]));
  for (const answer of answers) fetch.mockImplementationOnce(async () => Response.json(answer));
}

test('what is typed is searched once the typing pauses, together with fields of the same section', async () => {
  answerWith([mehta]);
  const form = showForm({
    region: { label: 'Region', value: '5', tag: 'Place' },
    remarks: { label: 'Remarks', value: 'none' },
    dealer: {
      ...select,
      label: 'Dealer',
      tag: 'Place',
      load_onchange: true,
      query_fields: ['region', 'remarks'],
      options: 'single',
      async_load: 'outlet',
    },
    outlet: { ...select, label: 'Outlet' },
  });
  // Letters come 150 ms apart, and each starts the wait anew. 150 + 800 = 950 ms after the last
  // one nothing is asked yet, at 1050 ms it is.
  for (const text of ['m', 'mé', 'méh']) {
    form.type('Dealer', text);
    await pass(150);
  }
  await pass(800);
  expect(form.questions()).toEqual([]);
  await pass(100);
  // Remarks is filled but has no tag, so it isn't of the dealer's section and goes out as null.
  // The é is left out of the text that is sent.
  expect(form.questions()).toEqual([['dealer', { dealer: 'mh', region: '5', remarks: null }]]);

  form.tap('Mehta');
  expect(form.reports()).toEqual([['dealer', 1]]);
  expect(form.questions()).toEqual([['outlet', { dealer: 1 }]]);
});

test('the Enter key waits for the options of the newest text', async () => {
  answerWith([mehta, meenakshi], [meenakshi]);
  const form = showForm({ dealer: { ...select, label: 'Dealer', load_onchange: true } });
  const pressEnter = () => {
    const key = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true });
    act(() => void form.find('Dealer').dispatchEvent(key));
  };
  form.type('Dealer', 'me');
  await pass(1000);
  form.type('Dealer', 'mee');
  // Enter is pressed 0, 300 and 600 ms after the new text, while the latest answer is still the
  // one for "me", with both dealers.
  for (const milliseconds of [0, 300, 300]) {
    await pass(milliseconds);
    pressEnter();
  }
  expect(form.reports()).toEqual([]);
  await pass(400);
  pressEnter();
  expect(form.reports()).toEqual([['dealer', 2]]);

  // After a failed search, Enter must not choose Meenakshi from the answer before.
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  form.type('Dealer', 'meh');
  await pass(1000);
  pressEnter();
  expect(form.reports()).toEqual([['dealer', null]]);
});

test('the names of all start values are looked up after a while; what depends on them is loaded at once', async () => {
  answerWith();
  const form = showForm({
    dealer: { ...select, label: 'Dealer', value: 1, options: 'single', async_load: 'outlet' },
    outlet: { ...select, label: 'Outlet', value: 'Madurai' },
  });
  expect(form.questions()).toEqual([['outlet', { dealer: 1 }]]);
  await pass(800);
  expect(form.questions()).toEqual([
    ['dealer', { dealer: 1 }],
    ['outlet', { outlet: 'Madurai' }],
  ]);
});

test('a start value stays until an answer lacks it, and the only option is chosen', async () => {
  answerWith([mehta, meenakshi], [meenakshi]);
  const form = showForm({
    region: { type: 'text_block', label: 'Region', tag: 'Place' },
    dealer: { ...select, label: 'Dealer', value: '1', tag: 'Place', query_fields: ['region'] },
  });
  expect(form.find('Dealer').value).toBe('1');
  await pass(800);
  // The start value is the text "1", the option's value the number 1. They count as the same, so
  // the name appears and nothing is reported.
  expect(form.find('Dealer').value).toBe('Mehta');
  expect(form.reports()).toEqual([]);

  form.type('Region', '5');
  form.leave('Region');
  // Drops what the region has reported, so that the dealer's reports stand alone below.
  form.reports();
  act(() => form.find('Dealer').focus());
  await pass(0);
  expect(form.questions().at(-1)).toEqual(['dealer', { region: '5' }]);
  // The new answer lacks dealer 1, so that choice is taken back first. Only then is the field
  // empty, and 2 is chosen as the only option.
  expect(form.reports()).toEqual([
    ['dealer', null],
    ['dealer', 2],
  ]);
});

test('several start values that came as one text stay when another is added, and get their names', async () => {
  answerWith([mehta, meenakshi, { label: 'Mysore', value: 3 }]);
  const form = showForm({ dealers: { ...select, label: 'Dealers', value: '1,9', options: 'multi' } });
  expect(form.find('Remove 1')).toBeDefined();
  act(() => form.find('Dealers').focus());
  await pass(0);
  form.tap('Dealers');
  form.tap('Mysore');
  // No option has the value 9, so its own text serves as its label.
  expect(form.reports()).toEqual([
    ['dealers', [mehta, { label: '9', value: '9' }, { label: 'Mysore', value: 3 }]],
  ]);
});

// Each row is a list of arguments, hence the extra brackets. With Mehta alone, taking her out
// empties the field, and the rule that chooses an only option must not bring her back.
test.each([[[mehta, meenakshi]], [[mehta]]])(
  'a list that is chosen whole at first leaves out what the user has taken out (of %o)',
  async (options) => {
    answerWith(options, options);
    const form = showForm({
      region: { type: 'text_block', label: 'Region', tag: 'Place' },
      dealers: {
        ...select,
        label: 'Dealers',
        tag: 'Place',
        options: 'multi',
        select_all: true,
        query_fields: ['region'],
      },
    });
    const open = async () => {
      act(() => form.find('Dealers').focus());
      await pass(0);
    };
    await open();
    form.tap('Remove Mehta');
    form.type('Region', '5');
    await open();
    expect(form.page.querySelector('[aria-label="Remove Mehta"]')).toBeNull();
  },
);
