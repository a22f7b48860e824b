import type { CustomerSummary } from '../../context/events/arguments';
import { Deferrable, OnBus } from '../../mixins/deferrable';
import { type Outcome, succeeded } from '../outcome';
import { recordsIn } from '../values';

/** An appointment or follow-up that is booked with a customer. */
export interface AppointmentRow extends CustomerSummary {
  readonly type: string;
  readonly appointment_name: string;
  readonly app_date: string;
  readonly app_time?: string | null;
  readonly location?: string | null;
}

/** Reads what is booked with a customer. All readers share their answers. */
export class AppointmentReader extends Deferrable(OnBus, { cache: true, showError: false }) {
  override readonly path = '/vantro/get_appointment_list.php';

  /** Without a date, the appointments of all dates. */
  async getAppointments(date: string | null, custId: string): Promise<Outcome<AppointmentRow[]>> {
    const answer = await this.get<unknown>({ date: date ?? '', cust_id: custId });
    return answer.ok ? succeeded(recordsIn<AppointmentRow>(answer.value)) : answer;
  }
}
