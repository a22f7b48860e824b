/*
 * Checks the range field inside a small form that hands each reported value back to it, as a real
 * form would. The clock and the time zone are fixed, so that "today" and the offsets in the
 * reports are known. The tests then tap the label, the switch and the ready ranges, and compare
 * the list of all reports so far.
 */
import { render } from 'preact';
import { useState } from 'preact/hooks';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { FormElement } from '../../lib/state_machine/types';
import { loadLaterViews } from '../../lib/views/loaded_later';
import { RangeDateSelector } from './range_date_selector';

const zone = process.env.TZ;
beforeEach(() => {
  process.env.TZ = 'Asia/Kolkata';
  // 20:00 UTC on 4 March is 01:30 on 5 March in Kolkata, so a day taken from UTC would show up as
  // the wrong one. Only `Date` is faked; real timers go on for whatever has to wait.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2024-03-04T20:00:00Z') });
});
afterEach(() => {
  process.env.TZ = zone;
  vi.useRealTimers();
});

/** A form with nothing but a range, whose definition may say more. */
function rangeField(value: unknown = null, definition = {}) {
  const page = document.body.appendChild(document.createElement('main'));
  const reports: unknown[] = [];
  const Form = () => {
    const [current, setCurrent] = useState(value);
    const element = { object: { id: 'created', ...definition }, element: { value: current, messages: [] } };
    // Notes the report and draws the field again with it. Without the second step the switch and
    // the dates would stay as they began.
    const keep = (_: string, changed: unknown) => {
      reports.push(changed);
      setCurrent(changed);
    };
    return <RangeDateSelector element={element as unknown as FormElement} dataChangeHandler={keep} />;
  };
  act(() => render(<Form />, page));
  const tap = (selector: string) => act(() => page.querySelector<HTMLElement>(selector)?.click());
  return {
    reports,
    text: () => page.textContent?.replace(/\s+/g, ' '),
    isOpen: () => page.querySelector('[aria-expanded="true"]') !== null,
    tapLabel: () => tap('button'),
    flip: () => tap('input'),
    choose: (name: string) =>
      act(() =>
        [...page.querySelectorAll<HTMLElement>('.chip')].find((chip) => chip.textContent === name)?.click(),
      ),
  };
}

const today = ['2024-03-05T00:00:00+05:30', '2024-03-05T00:00:00+05:30'];

test('opening the calendar sets today, closing it keeps the range, and the switch takes it back', () => {
  const field = rangeField();
  expect(field.text()).toBe('Choose Range');
  field.tapLabel();
  expect(field.text()).toContain('Choose Range 5/3/2024 5/3/2024');
  field.tapLabel();
  expect(field.isOpen()).toBe(false);
  // One report for two taps: opening wrote today, closing wrote nothing.
  expect(field.reports).toEqual([today]);
  field.flip();
  expect(field.text()).toBe('Choose Range');
  field.flip();
  expect(field.isOpen()).toBe(true);
  // Switching off reports null, and switching on again starts from today and opens the calendar.
  expect(field.reports).toEqual([today, null, today]);
});

test('a range is reported in whole days of the phone, whatever way the form came with it', async () => {
  // The calendar comes through a dynamic import, so it is awaited before a test taps one of its
  // chips.
  await loadLaterViews();
  const field = rangeField(['2024-02-09', '2024-02-12'], { label: 'Created', exclude_time_stamp: false });
  expect(field.text()).toBe('Created 9/2/2024 12/2/2024');
  // Nobody has tapped yet: the field itself rewrites the plain days on its first drawing.
  expect(field.reports).toEqual([['2024-02-09T00:00:00+05:30', '2024-02-12T00:00:00+05:30']]);

  const days = rangeField(today, { exclude_time_stamp: true });
  days.tapLabel();
  days.choose('Last month');
  // The first entry is that rewriting, now without times. The second is the tapped chip: a month
  // before 5 March lies in February, which has 29 days in 2024.
  expect(days.reports).toEqual([
    ['2024-03-05', '2024-03-05'],
    ['2024-02-01', '2024-02-29'],
  ]);
});
