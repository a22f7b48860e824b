/*
 * Renders the form for raising a ticket from the state passed in and keeps none itself. Saving
 * raises takeAction without any values, so what is sent has to be in the form's state by then, not
 * just in the boxes.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { WithForms } from '../../lib/state_machine/state_fusion';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import type { MasterLists } from '../../master/master_lists';

const { ticketEntry } = events;

interface Props {
  form: WithForms['digest'];
  masterStore: MasterLists;
}

/** The page on which a ticket is raised. */
export function TicketForm({ form, masterStore }: Props) {
  return (
    <>
      <FormHeader
        title="create Ticket"
        form={form.actionable}
        onSave={() => BUS.trigger(ticketEntry.takeAction)}
      />
      <FormBody form={form} eventRoot={ticketEntry} masterStore={masterStore} initCall />
    </>
  );
}
