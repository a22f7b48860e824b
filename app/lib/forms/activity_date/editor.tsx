/*
 * Draws the date picker of a planned activity and, above it, a link to the customer's appointments
 * on that day. The link depends on the count alone, so it can stay up with the previous count
 * while a new day is being looked up.
 */
import { TriangleAlert } from 'lucide-preact';
import { formattedDate } from '../../dates';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { DateTimePicker } from '../../state_machine/views/date_time_picker';
import { Field } from '../../state_machine/views/field';
import type { ActivityDateState } from './activity_date';
import './activity_date.css';

export function ActivityDateEditor({ element, dataChangeHandler }: CompositeField<ActivityDateState>) {
  const { appointmentCount } = element.element;
  return (
    <Field element={element}>
      <p class="caption activity-date">
        {element.object.label}
        {appointmentCount > 0 && (
          <a class="more" href={listOf(element.element)}>
            <TriangleAlert />
            {`${appointmentCount} Appointments`}
          </a>
        )}
      </p>
      <DateTimePicker element={element} dataChangeHandler={dataChangeHandler} />
    </Field>
  );
}

/** Where the appointments stand that the customer has on the chosen day. */
function listOf({ value, customerId }: ActivityDateState): string {
  // The link is drawn only for a count above 0, which the model keeps only with a valid date. The
  // time is cut off: "2026-03-05T10:30" leads to "#/appointment_list/2026-03-05".
  const day = formattedDate(String(value), 'YYYY-MM-DD');
  return `#/appointment_list/${day}?cust_id=${encodeURIComponent(String(customerId ?? ''))}`;
}
