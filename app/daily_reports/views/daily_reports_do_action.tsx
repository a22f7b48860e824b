/*
 * Shows the form of the day's report with the checks for its date inside it. At mount it takes the
 * report date from the drafts and triggers the checks for that date; the form and the checks
 * themselves come in as props. After a failure, the retry triggers the init of the reports again.
 */
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import type { FormState } from '../../lib/state_machine/types';
import { Container } from '../../lib/state_machine/views/container';
import { deviceStorage, readJson } from '../../lib/storage';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { useKeptForm } from '../../lib/views/use_record_of_page';
import type { MasterLists } from '../../master/master_lists';
import { Drafts } from '../models/drafts';
import type { ReportChecksState } from '../models/report_checks';
import { ValidationsCheck } from './validations_check';

const { daily_reports } = events;

interface Props {
  checks: ReportChecksState;
  actionable?: FormState;
  masterStore: MasterLists;
}

/** The form of the day's report, below what is still to be done for its date. */
export function DailyReportsDoAction({ checks, actionable, masterStore }: Props) {
  // Without a form, the defaults stand for one that has no fields, is not loading and has not
  // failed.
  const { formElements = [], validations, local, loading = false, failed = false } = actionable ?? {};
  useKeptForm(actionable);
  useEffect(() => {
    // What is stored may have any shape, so only a string is passed on as the date. A number, an
    // object or a missing draft becomes null.
    const date = readJson<unknown>(new Drafts(deviceStorage), 'report_date', null);
    BUS.trigger(daily_reports.validationsCheck, typeof date === 'string' ? date : null);
  }, []);
  // The checks appear only if the form has a report_date field. Loading counts as saving once
  // there are fields, and as opening while there are none.
  return (
    <>
      <div class="infinite-scroll">
        <div class="cards">
          {failed && <RetryNote message={NOT_OPENED} retry={() => BUS.trigger(daily_reports.init)} />}
          <Container
            formElements={formElements}
            validations={validations}
            localMaster={local}
            masterStore={masterStore}
            eventRoot={daily_reports}
          >
            {formElements.some(({ object }) => object.id === 'report_date') && (
              <ValidationsCheck details={checks} />
            )}
          </Container>
        </div>
      </div>
      {loading && <Loader saving={formElements.length > 0} />}
    </>
  );
}
