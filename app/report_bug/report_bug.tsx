/*
 * Lets the user fill in and send a report about a page. The form starts from the draft kept in the
 * report module and writes every change back to it, so the draft outlives this component. One list
 * of required names feeds both the messages at the fields and the submit button. Once a report is
 * accepted, the form is emptied and mounted afresh.
 */
import { useEffect, useReducer, useState } from 'preact/hooks';
import { EntryField } from '../lib/forms/entry_field';
import { useMenuSwipe } from '../lib/sidebar/menu_swipe';
import { ComboFor } from '../lib/state_machine/views/combo_for';
import { Loader } from '../lib/views/loader';
import { entriesToSend, SubmitButton } from '../lib/views/submit_button';
import { Attachments } from './attachments';
import { begunReport, EMPTY_REPORT, keepReport, type Report, sendReport } from './report';

/**
 * Attachments are missing here because a report may go without them. `as const` keeps the names
 * literal, which lets `entry` accept these three alone.
 */
const REQUIRED = ['page', 'message', 'baton'] as const;

/** Tells the makers of the app about a problem with one of its pages. */
export function ReportBug({ menus }: { menus: readonly string[] }) {
  const [loading, setLoading] = useState(false);
  // Passed as a function, so the draft is read once, on mount, and not at each render.
  const [report, setReport] = useState(begunReport);
  // Serves as the form's key: each accepted report raises it, which remounts the fields and drops
  // what they hold themselves.
  const [reportsSent, countSent] = useReducer<number, void>((sent) => sent + 1, 0);
  // An edit made during sending replaces the emptied draft, and `sendReport` then doesn't put the
  // old report back over it.
  useEffect(() => keepReport(report), [report]);
  const { page, message, baton, attachments } = report;
  const entry = (name: (typeof REQUIRED)[number]) => {
    // An empty text and an unticked box both count as missing. A message of blanks alone counts as
    // filled in, since nothing is trimmed.
    const valid = Boolean(report[name]);
    return { name, value: report[name], valid, messages: valid ? [] : ['This field is required.'] };
  };
  // Merging into the latest state keeps two changes made before the next render from undoing each
  // other.
  const change = (changes: Partial<Report>) => setReport((before) => ({ ...before, ...changes }));

  const submit = () => {
    const accepted = () => {
      // It has to be this very object and not a copy: `sendReport` compares the draft with it by
      // identity to tell whether another report was begun.
      setReport(EMPTY_REPORT);
      countSent();
    };
    // Not awaited: `setLoading` drives the loader, and `accepted` alone clears the form, so a
    // report that isn't accepted leaves the fields as they were.
    sendReport(report, { busy: setLoading, accepted });
  };

  // 'Logout' joins the menus as a page to choose. With just a page chosen, the submit button is
  // given 'message' and 'baton' as still missing.
  return (
    <>
      {loading && <Loader saving />}
      <main class="page" {...useMenuSwipe()}>
        <form key={reportsSent} class="cards">
          <EntryField entry={entry('page')}>
            {(notes) => (
              <ComboFor
                {...notes}
                options={[...menus, 'Logout'].map((name) => ({ id: name, name }))}
                selectedVal={page}
                changeHandler={(choice) => change({ page: choice })}
                placeholder="Select a page"
              />
            )}
          </EntryField>
          <EntryField entry={entry('message')}>
            {(notes) => (
              <label class="box">
                <textarea
                  {...notes}
                  class="input"
                  rows={4}
                  placeholder="Description"
                  value={message}
                  onInput={({ currentTarget }) => change({ message: currentTarget.value })}
                />
                <span class="field-label">Description</span>
              </label>
            )}
          </EntryField>
          <Attachments attachments={attachments} onChange={(files) => change({ attachments: files })} />
          <EntryField entry={entry('baton')}>
            {(notes) => (
              <label class="choice">
                <input
                  {...notes}
                  class="tick"
                  type="checkbox"
                  checked={baton}
                  onChange={({ currentTarget }) => change({ baton: currentTarget.checked })}
                />
                I'm passing a live baton
              </label>
            )}
          </EntryField>
          <SubmitButton
            form={entriesToSend(
              REQUIRED.filter((name) => !report[name]),
              loading,
            )}
            class="button"
            data-ga-category="report_bug"
            data-ga-action="submit"
            onSubmit={submit}
          >
            {() => 'Submit'}
          </SubmitButton>
        </form>
      </main>
    </>
  );
}
