import { Luggage } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { CouponHeader } from '../../../lib/views/coupon_header';
import { FormBody } from '../../../lib/views/form_body';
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

/** The form in which a journey or a stay is asked for, or a step is taken on a request. */
export function BookingForm({ action, masterStore }: Props) {
  const { purpose, id, digest } = action;
  if (!purpose) {
    return (
      <NoRecord
        title={NEW_TITLE}
        icon={Luggage}
        missing="request"
        listAddress="/hr/bookings"
        wayOut="Show the bookings"
      />
    );
  }
  const { validations, loading = false } = digest.actionable ?? {};
  return (
    <>
      <CouponHeader
        title={TITLES[purpose] ?? <span class="caps">{purpose}</span>}
        eventRoot={events.hr.bookings}
        modelValid={validations?.model ?? false}
        submitInProgress={loading}
      />
      <FormBody
        // No box keeps what was typed into another form.
        key={`${purpose} ${id}`}
        form={digest}
        eventRoot={events.hr.bookings}
        masterStore={masterStore}
        open={() => BUS.trigger(events.hr.bookings.addNew, purpose, id ?? undefined)}
      />
    </>
  );
}
