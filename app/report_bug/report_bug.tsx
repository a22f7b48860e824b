import { useEffect, useId, useReducer, useState } from 'preact/hooks';
import { useMenuSwipe } from '../lib/sidebar/menu_swipe';
import { ComboFor } from '../lib/state_machine/views/combo_for';
import { AddValidation } from '../lib/views/add_validation';
import { classes } from '../lib/views/classes';
import { Loader } from '../lib/views/loader';
import { Attachments } from './attachments';
import { begunReport, EMPTY_REPORT, keepReport, type Report, sendReport } from './report';

/** Tells the makers of the app about a problem with one of its pages. */
export function ReportBug({ menus }: { menus: readonly string[] }) {
  const [loading, setLoading] = useState(false);
  const [report, setReport] = useState(begunReport);
  const [reportsSent, countSent] = useReducer<number, void>((sent) => sent + 1, 0);
  useEffect(() => keepReport(report), [report]);
  const { page, message, baton, attachments } = report;
  const id = useId();
  const notes = { page: `${id}page`, message: `${id}message`, baton: `${id}baton` };
  const disabled = loading || !page || !message || !baton;
  const change = (changes: Partial<Report>) => setReport((before) => ({ ...before, ...changes }));

  const submit = (event: Event) => {
    event.preventDefault();
    const accepted = () => {
      setReport(EMPTY_REPORT);
      countSent();
    };
    sendReport(report, { busy: setLoading, accepted });
  };

  return (
    <>
      {loading && <Loader saving />}
      <main class="page" {...useMenuSwipe()}>
        <form key={reportsSent} class="cards" onSubmit={submit}>
          <div class="field">
            <ComboFor
              options={[...menus, 'Logout'].map((name) => ({ id: name, name }))}
              selectedVal={page}
              changeHandler={(choice) => change({ page: choice })}
              placeholder="Select a page"
              aria-describedby={notes.page}
            />
            <Required id={notes.page} missing={!page} />
          </div>
          <div class="field">
            <label class="box">
              <textarea
                class="input"
                rows={4}
                placeholder="Description"
                value={message}
                aria-describedby={notes.message}
                onInput={({ currentTarget }) => change({ message: currentTarget.value })}
              />
              <span class="field-label">Description</span>
            </label>
            <Required id={notes.message} missing={!message} />
          </div>
          <Attachments attachments={attachments} onChange={(files) => change({ attachments: files })} />
          <div class="field">
            <label class="choice">
              <input
                class="tick"
                type="checkbox"
                checked={baton}
                aria-describedby={notes.baton}
                onChange={({ currentTarget }) => change({ baton: currentTarget.checked })}
              />
              I'm passing a live baton
            </label>
            <Required id={notes.baton} missing={!baton} />
          </div>
          <button
            type="submit"
            class={classes('button', disabled && 'disabled')}
            disabled={disabled}
            data-ga-category="report_bug"
            data-ga-action="submit"
          >
            Submit
          </button>
        </form>
      </main>
    </>
  );
}

const Required = ({ id, missing }: { id: string; missing: boolean }) => (
  <AddValidation id={id} errorMessages={missing ? 'This field is required.' : undefined} />
);
