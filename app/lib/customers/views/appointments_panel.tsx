/*
 * Renders one link that sums up the booked appointments by name, or nothing when the count is
 * zero.
 */
import { formattedDate } from '../../app_defaults';
import { Section } from '../../state_machine/views/section';
import type { ExistingAppointments } from '../customer_records';

interface Props {
  appointments: ExistingAppointments;
  custId: string;
}

/** What is booked with a customer already, and the way to it. */
export function AppointmentsPanel({ appointments: { count, summary }, custId }: Props) {
  if (count === 0) return null;
  // Two appointments under the name Visit share one part, with both dates in its brackets, parted
  // by a comma without a space.
  const parts = Object.entries(summary).map(
    ([name, appointments]) => `${name} - (${appointments.map(({ date }) => formattedDate(date)).join(',')})`,
  );
  return (
    <Section tag={`Existing Appointments - ${count}`}>
      <a class="card-link" href={`#/appointment_list/${encodeURIComponent(custId)}`}>
        {parts.join(', ')}
      </a>
    </Section>
  );
}
