/*
 * Checks what a tap on the save button of the bar leads to. Spies are bound to the confirm and
 * take_action events of the shared bus, and tapSave compiles a form from the given fields, draws
 * the bar and clicks. One test covers the question that comes before sending, the other partners,
 * who are not asked, and forms that can not be sent.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { SubmitBar } from './submit_bar';

const { daily_reports, ui } = events;
const EXPENSES = 'Please submit your expenses till date before you submit your daily report.';

const asked = vi.fn();
const sent = vi.fn();

beforeEach(() => {
  // Just the date is faked, not the timers. Months count from zero, so today is 6 March 2025 and
  // 2025-03-05 is yesterday.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 6) });
  BUS.bind(ui.confirm, asked);
  BUS.bind(daily_reports.take_action, sent);
});
afterEach(() => {
  // The bus outlives each test, so the spies are taken off again.
  BUS.unbind(ui.confirm);
  BUS.unbind(daily_reports.take_action);
  vi.useRealTimers();
  localStorage.clear();
  asked.mockReset();
  sent.mockReset();
});

function tapSave(fields: { id: string; value?: string }[]): void {
  const form = new FormStateMachine({ path: '', submitPath: '' });
  form.compile({ definitions: fields.map((field) => ({ type: 'text', state: 'on', ...field })) });
  act(() => render(<SubmitBar title="Daily Reports" form={form.getState()} />, document.body));
  document.querySelector<HTMLElement>('[aria-label=Save]')?.click();
}

test.each([
  [
    'the day before',
    [{ id: 'report_date', value: '2025-03-05' }],
    `You are submitting yesterday's daily report! ${EXPENSES}`,
    'Submit Daily Report(5th Mar)?',
  ],
  ['a form without a date', [{ id: 'remarks', value: 'Two' }], EXPENSES, 'Submit Daily Report?'],
])('a report on %s goes out once the user has confirmed it', (_, fields, message, title) => {
  tapSave(fields);
  expect(asked).toHaveBeenCalledWith(message, title, expect.any(Function));
  expect(sent).not.toHaveBeenCalled();
  // The third argument of the question is the function that sends; calling it plays the part of
  // the user's consent.
  asked.mock.lastCall?.[2]();
  expect(sent).toHaveBeenCalledOnce();
});

test('partners are not asked, and nobody can send a form that is incomplete or not there', () => {
  localStorage.setItem('logged_in_user_type', 'partner');
  // Neither a form without fields nor one whose field has no value gets through.
  tapSave([]);
  tapSave([{ id: 'remarks' }]);
  expect(sent).not.toHaveBeenCalled();
  tapSave([{ id: 'remarks', value: 'Two' }]);
  expect(sent).toHaveBeenCalledOnce();
  expect(asked).not.toHaveBeenCalled();
});
