/*
 * Draws the title and the two buttons of the report. A click only triggers an event; the model
 * does the work, and its flags come back as props.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from '../../lib/views/bar';
import { classes } from '../../lib/views/classes';
import { SubmitButton } from '../../lib/views/submit_button';
import type { DevDailyReportState } from '../models/dev_daily_report';
import './dev_daily_report.css';

const { takeAction, formSave } = events.devDailyReport;

interface Props {
  title: string;
  data: DevDailyReportState;
}

/** The title, and what can be done with the report. They stand in the bar of the side menu. */
export function DevDailyReportHeader({ title, data: { actionable, saving, sending } }: Props) {
  // Without a form, or with one that has no elements, there is nothing to keep as a draft.
  const isFilled = Boolean(actionable?.formElements.length);
  // `saving` is no part of this: a report may be asked for during a draft's pause, and the model
  // then sends it after the draft.
  const isBusy = sending || actionable?.loading === true;
  const canSave = isFilled && !isBusy && !saving;
  return (
    <>
      <BarTitle>{title}</BarTitle>
      <button
        type="button"
        class={classes('button small plain draft-action', !canSave && 'disabled')}
        disabled={!canSave}
        onClick={() => BUS.trigger(formSave)}
      >
        {saving ? 'Saving..' : 'Save as Draft'}
      </button>
      <SubmitButton
        form={actionable && { ...actionable, loading: isBusy }}
        class="button small send-action"
        onSubmit={() => BUS.trigger(takeAction)}
      >
        {() => ' SEND '}
      </SubmitButton>
    </>
  );
}
