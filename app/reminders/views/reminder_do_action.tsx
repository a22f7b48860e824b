import type { EventName } from '../../context/bus';
import type { FormEvents, FormState } from '../../lib/state_machine/types';
import { ActionableSubViewHeader } from '../../lib/state_machine/views/actionable_subview_header';
import { Container } from '../../lib/state_machine/views/container';
import { Loader } from '../../lib/views/loader';
import type { MasterLists } from '../../master/master_lists';
import type { Reminder } from '../models/reminder_state';

interface Props {
  /** What is acted on: a reminder, an approval, or the customer of a new support. */
  summary: Reminder;
  /** Absent until the form was first opened. */
  actionable?: FormState;
  eventRoot: FormEvents & { readonly take_action: EventName<[summary: Reminder]> };
  masterStore: MasterLists;
}

/** The server's form that acts on one record, under a bar that saves it. */
export function ReminderDoAction({ summary, actionable, eventRoot, masterStore }: Props) {
  const { formElements, validations, local, loading = false } = actionable ?? {};
  const { id, cust_id, cust_name } = summary;
  return (
    <>
      <ActionableSubViewHeader
        customerName={cust_name}
        save={eventRoot.take_action}
        summary={summary}
        validations={validations}
        submitInProgress={loading}
        goBack={() => history.back()}
      />
      <main class="page cards">
        {/* No box keeps what was typed about another record. */}
        <Container
          key={`${id} of ${cust_id}`}
          formElements={formElements}
          validations={validations}
          localMaster={local}
          masterStore={masterStore}
          eventRoot={eventRoot}
          custId={cust_id}
        />
      </main>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
    </>
  );
}
