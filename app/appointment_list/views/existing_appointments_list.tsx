import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import type { AppointmentListState } from '../models/appointment_list';
import { ExistingAppointment } from './existing_appointment';

interface Props {
  appointmentList: AppointmentListState;
  /** Null for the appointments of all dates. */
  date: string | null;
  custId: string;
}

/** What is booked with a customer. */
export function ExistingAppointmentsList({ appointmentList: { data }, date, custId }: Props) {
  useEffect(() => BUS.trigger(events.appointmentList.getAppointments, date, custId), [date, custId]);
  return (
    <>
      <Bar start={<BackIcon />}>
        <BarTitle>Existing Appointments</BarTitle>
      </Bar>
      <main class="page">
        <ul>
          {data.appointmentList.map((appointment) => (
            <ExistingAppointment key={appointment.id} appointment={appointment} />
          ))}
        </ul>
      </main>
    </>
  );
}
