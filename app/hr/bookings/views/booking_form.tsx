import { Luggage } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { isRecordLost } from '../../../lib/state_machine/record_in_form';
import { FormBody } from '../../../lib/views/form_body';
import { FormHeader } from '../../../lib/views/form_header';
import { NoRecord } from '../../../lib/views/no_record';
import type { MasterLists } from '../../../master/master_lists';
import { type BookingActionState, NEW_REQUEST } from '../models/booking_action';

interface Props {
  action: BookingActionState;
  masterStore: MasterLists;
}

const NEW_TITLE = 'Booking Request';
const TITLES: Readonly<Record<string, string>> = {
  [NEW_REQUEST]: NEW_TITLE,
  request_to_cancel: 'Request To Cancel',
};

/** The page on which a journey or a stay is asked for, or a step is taken on a request. */
export const BookingForm = (props: Props) =>
  !props.action.purpose && isRecordLost() ? (
    <NoRecord
      title={NEW_TITLE}
      icon={Luggage}
      missing="request"
      listAddress="/hr/bookings"
      wayOut="Show the bookings"
    />
  ) : (
    <OpenForm {...props} />
  );

function OpenForm({ action, masterStore }: Props) {
  const { purpose, id, digest } = action;
  return (
    <>
      <FormHeader
        title={TITLES[purpose ?? NEW_REQUEST] ?? <span class="caps">{purpose}</span>}
        form={digest.actionable}
        onSave={() => BUS.trigger(events.hr.bookings.takeAction)}
      />
      <FormBody
        // No box keeps what was typed into another form.
        key={`${purpose} ${id}`}
        form={digest}
        eventRoot={events.hr.bookings}
        masterStore={masterStore}
        open={() => BUS.trigger(events.hr.bookings.addNew, purpose ?? NEW_REQUEST, id ?? undefined)}
        // Nobody has opened it where its address is all that is known.
        initCall={!purpose}
      />
    </>
  );
}
