/*
 * Lists what is booked with one customer and asks for it over the bus, while the rows and the
 * status come back in through the props. The same request serves the first load, a change of date
 * or customer, and the retry after a failure.
 */
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { SubViewHeader } from '../../lib/customers/views/sub_view_header';
import { RetryNote } from '../../lib/views/retry_note';
import type { AppointmentListState } from '../models/appointment_list';
import { ExistingAppointment } from './existing_appointment';

interface Props {
  appointmentList: AppointmentListState;
  /** Null for the appointments of all dates. */
  date: string | null;
  custId: string;
}

/** What is booked with a customer. */
export function ExistingAppointmentsList({ appointmentList: { data, status }, date, custId }: Props) {
  const load = () => BUS.trigger(events.appointmentList.getAppointments, date, custId);
  // The model empties the list when this pair changes, but a retry for the same pair leaves the
  // rows in place.
  useEffect(load, [date, custId]);
  return (
    <>
      <SubViewHeader customerName="Existing Appointments" />
      <main class="page">
        <ul>
          {data.appointmentList.map((appointment) => (
            <ExistingAppointment key={`${appointment.type} ${appointment.id}`} appointment={appointment} />
          ))}
        </ul>
        {status.failed && <RetryNote retry={load} />}
      </main>
    </>
  );
}
