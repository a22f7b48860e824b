/*
 * Drives the two search selects in a document with the events of a user: focus, click, input and
 * key presses. Fake timers take the place of the pause after typing, and the questions of a lookup
 * are collected, so that a test answers them when and in the order it likes. The helpers share one
 * page element, which is emptied after each test. They run their steps inside `act`, so that state
 * and effects have settled before the next check.
 */
import { type ComponentChild, render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { OptionsCallback } from '../types';
import { LookupSelect } from './lookup_select';
import { SearchSelect } from './search_select';

const page = document.createElement('main');

beforeEach(() => {
  vi.useFakeTimers();
  document.body.replaceChildren(page);
});
afterEach(() => {
  // Taking the content off runs the cleanups of its effects while the fake timers are still in
  // place.
  act(() => render(null, page));
  vi.useRealTimers();
});

const draw = (content: ComponentChild) => act(() => render(content, page));
const pass = (milliseconds: number) => act(() => void vi.advanceTimersByTime(milliseconds));
const input = () => page.querySelector('input') as HTMLInputElement;
const shown = () => [...page.querySelectorAll('[role=option]')].map(({ textContent }) => textContent);
/**
 * Goes by the accessible name first, since a button such as 'Clear' holds just an icon. Where
 * nothing matches, nothing is tapped and no error is raised.
 */
const tap = (text: string) =>
  act(() => {
    const targets = [...page.querySelectorAll<HTMLElement>('[role=option], button')];
    targets.find((target) => (target.getAttribute('aria-label') ?? target.textContent) === text)?.click();
  });

/**
 * Opens the list in a step of its own, because the box shows the chosen label while closed and the
 * typed text once open. The text goes in whole, as one input event.
 */
function type(text: string): void {
  act(() => {
    input().focus();
    input().click();
  });
  act(() => {
    input().value = text;
    input().dispatchEvent(new Event('input', { bubbles: true }));
  });
}

const press = (key: string) =>
  act(() => void input().dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true })));

/** A street field, the questions it asks, and what it reports. */
function showStreet(value: string | null = null, freeText = true) {
  const questions: { text: string; answer: (...streets: string[]) => void }[] = [];
  const choose = vi.fn();
  const lookUp = (text: string, answer: OptionsCallback) => {
    const answerWith = (...streets: string[]) =>
      act(() =>
        answer(null, { options: streets.map((name) => ({ label: name, value: name })), complete: false }),
      );
    questions.push({ text, answer: answerWith });
  };
  draw(<LookupSelect label="Street" value={value} lookUp={lookUp} onChoose={choose} freeText={freeText} />);
  return { questions, choose };
}

test.each<[string, () => void]>([
  ['its list is closed', () => tap('Close')],
  ['the Enter key ends it', () => press('Enter')],
  ['the phone goes back', () => act(() => void document.dispatchEvent(new Event('backbutton')))],
  ['its page is left', () => draw(null)],
])('a typed text that nothing is chosen for counts once %s', (_, leave) => {
  const { questions, choose } = showStreet();
  // The space at the end is trimmed from the report. The entry offered is longer than the text and
  // is not taken in its place.
  type('Old Mill Road ');
  pass(200);
  questions[0]?.answer('Old Mill Road East');
  leave();
  expect(choose.mock.calls).toEqual([['Old Mill Road']]);
});

test('a typed text gives way to a choice, and is dropped where only entries count', () => {
  const free = showStreet();
  type('Old');
  pass(200);
  free.questions[0]?.answer('Old Mill Road', 'Old Fort Street');
  tap('Old Fort Street');
  // Choosing empties the held text before it reports, so neither the closed list nor the page that
  // goes adds 'Old' as a second call.
  draw(null);
  expect(free.choose.mock.calls).toEqual([['Old Fort Street']]);

  const strict = showStreet(null, false);
  type('Old');
  tap('Close');
  expect(strict.choose).not.toHaveBeenCalled();
});

test('an empty list says whether to type, and whether a text counts that nothing matches', () => {
  const note = () => page.querySelector('[role=status]')?.textContent;
  const open = (freeText: boolean) => {
    const { questions } = showStreet(null, freeText);
    type('');
    expect(note()).toBe('Type a name to search.');
    type('Salem ');
    // No note is shown while the answer is awaited, as an empty list means nothing yet.
    expect(note()).toBeUndefined();
    pass(200);
    questions[0]?.answer();
    return note();
  };
  expect(open(true)).toBe('“Salem” is not in the list. It is taken as you typed it.');
  draw(null);
  expect(open(false)).toBe('No results found.');

  draw(
    <SearchSelect
      label="Customer"
      entries={[]}
      chosen={[]}
      minChar={5}
      onSearch={vi.fn()}
      onChoose={vi.fn()}
    />,
  );
  // Three letters of five are there, so two are missing.
  type('Kav');
  expect([note(), shown()]).toEqual(['Type 2 more', []]);
});

test('the chosen value is looked up at first; later the newest text alone, once the typing pauses', () => {
  const { questions } = showStreet('Old Mill Road');
  pass(200);
  expect(input().value).toBe('Old Mill Road');
  type('F');
  pass(200);
  type('Fo');
  pass(100);
  // Only 100 ms after 'Fo', so that text is never asked for.
  type('For');
  pass(200);
  expect(questions.map(({ text }) => text)).toEqual(['Old Mill Road', 'F', 'For']);
  questions[2]?.answer('Fort Street');
  // The answer to 'F' comes last, and must not replace that to 'For'.
  questions[1]?.answer('Fish Market');
  expect(shown()).toEqual(['Fort Street']);
});

test('the Enter key takes nothing of an older answer, and the first entry of the newest', () => {
  const { questions, choose } = showStreet(null, false);
  type('F');
  pass(200);
  questions[0]?.answer('Fish Market', 'Fort Street');
  type('Fo');
  // The list still holds the entries for 'F', but while it loads none is highlighted, so Enter
  // picks nothing and the list stays open.
  press('Enter');
  expect(choose).not.toHaveBeenCalled();
  pass(200);
  questions[1]?.answer('Fort Street');
  press('Enter');
  expect(choose.mock.calls).toEqual([['Fort Street']]);
});

test('the keyboard stays in the box when its list closes, and its next letter replaces the choice', () => {
  const entries = ['Cash', 'Cheque'].map((label) => ({ label, value: label }));
  const choose = vi.fn();
  draw(<SearchSelect label="Paid by" entries={entries} chosen={entries.slice(0, 1)} onChoose={choose} />);
  input().focus();
  press('ArrowDown');
  press('End');
  press('Enter');
  expect(choose.mock.calls).toEqual([[entries.slice(1)]]);
  expect(document.activeElement).toBe(input());

  // The select is not drawn again with the new choice, so the box still reads 'Cash'. A key event
  // alone enters no letter here; the selection over all four letters shows that a real one would
  // replace them.
  press('c');
  expect([input().selectionStart, input().selectionEnd]).toEqual([0, 'Cash'.length]);
  press('ArrowDown');
  tap('Close');
  expect(document.activeElement).toBe(input());
  tap('Clear');
  expect(document.activeElement).toBe(input());
});

test('entries of one name are told apart by their ids, and may have further lines', () => {
  const [trainer, manager] = [
    { id: 7, label: 'Ravi Nair', value: 'Ravi Nair', lines: ['Trainer'] },
    { id: 8, label: 'Ravi Nair', value: 'Ravi Nair', lines: ['Branch manager'] },
  ];
  const choose = vi.fn();
  const entries = [trainer, manager];
  draw(<SearchSelect label="User" entries={entries} chosen={[trainer]} multiple onChoose={choose} />);
  type('branch');
  expect(shown()).toEqual(['Ravi NairBranch manager']);
  tap('Ravi NairBranch manager');
  // By value alone the second Ravi Nair would count as chosen already, and the tap would take the
  // trainer out and report an empty list.
  expect(choose.mock.calls).toEqual([[[trainer, manager]]]);
});

test('nothing can be taken out of a disabled select', () => {
  const cash = { label: 'Cash', value: '1' };
  const choose = vi.fn();
  draw(<SearchSelect entries={[cash]} chosen={[cash]} multiple disabled onChoose={choose} />);
  tap('Remove Cash');
  expect(choose).not.toHaveBeenCalled();
});
