import { useEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { CouponHeader } from '../../../lib/views/coupon_header';
import { FormBody } from '../../../lib/views/form_body';
import type { MasterLists } from '../../../master/master_lists';
import { type BookingActionState, NEW_REQUEST } from '../models/booking_action';

interface Props {
  action: BookingActionState;
  masterStore: MasterLists;
}

const TITLES: Readonly<Record<string, string>> = {
  [NEW_REQUEST]: 'Booking Request',
  request_to_cancel: 'Request To Cancel',
};

/** The form in which a journey or a stay is asked for, or a step is taken on a request. */
export function BookingForm({ action, masterStore }: Props) {
  const { purpose, id, digest } = action;
  const { formElements = [], validations, loading = false, failed } = digest.actionable ?? {};
  const open = () => BUS.trigger(events.hr.bookings.addNew, purpose ?? NEW_REQUEST, id ?? undefined);
  // Nobody has opened it after a restart, and the history can lead back to a form that has been sent.
  useEffect(() => {
    if (formElements.length === 0 && !loading && !failed) open();
  }, []);
  return (
    <>
      <CouponHeader
        title={TITLES[purpose ?? NEW_REQUEST] ?? <span class="caps">{purpose}</span>}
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
        open={open}
      />
    </>
  );
}
