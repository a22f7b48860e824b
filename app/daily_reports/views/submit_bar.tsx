/*
 * Draws the page title and the save button, and decides what saving does. The report date is read
 * from the form's fields at each render and passed to submit, which triggers take_action at once
 * for a partner and otherwise hands it to the confirm event as the function to call.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate, humanPastDate } from '../../lib/dates';
import type { FormState } from '../../lib/state_machine/types';
import { deviceStorage } from '../../lib/storage';
import { BarTitle } from '../../lib/views/bar';
import { SaveButton } from '../../lib/views/save_button';

interface Props {
  title: string;
  form?: FormState;
}

/** The title of the page, and the button that sends the day's report from any of its tabs. */
export function SubmitBar({ title, form }: Props) {
  // A missing form, a missing field or a value that is not a string all count as no date.
  const reportDate = form?.formElements.find(({ object }) => object.id === 'report_date')?.element.value;
  return (
    <>
      <BarTitle>{title}</BarTitle>
      <SaveButton form={form} onSave={() => submit(typeof reportDate === 'string' ? reportDate : '')} />
    </>
  );
}

const EXPENSES_FIRST = 'Please submit your expenses till date before you submit your daily report.';

/** Partners have no expenses to think of. */
function submit(date: string): void {
  const send = () => BUS.trigger(events.daily_reports.take_action);
  if (deviceStorage.getItem('logged_in_user_type') === 'partner') {
    send();
    return;
  }
  // Without a date both texts do without it: the title is "Submit Daily Report?" instead of
  // "Submit Daily Report(5th Mar)?".
  const which = date && `You are submitting ${humanPastDate(date)}'s daily report! `;
  const title = `Submit Daily Report${date && `(${formattedDate(date)})`}?`;
  BUS.trigger(events.ui.confirm, which + EXPENSES_FIRST, title, send);
}
