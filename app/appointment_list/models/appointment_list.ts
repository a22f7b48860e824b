import { castDraft } from 'immer';
import { FeatureModel } from '../../context/feature_model';
import { AppointmentReader, type AppointmentRow } from '../../lib/customers/appointment_reader';
import { isDropped, type Outcome } from '../../lib/outcome';

export interface AppointmentListState {
  readonly data: { readonly appointmentList: readonly AppointmentRow[] };
  readonly status: { readonly loaded: boolean; readonly failed?: boolean };
}

const NO_APPOINTMENTS: AppointmentListState = { data: { appointmentList: [] }, status: { loaded: false } };

/** What is already booked with a customer, to be looked at before more is booked. */
export class AppointmentList extends FeatureModel<AppointmentListState> {
  protected state = NO_APPOINTMENTS;
  private readonly reader = new AppointmentReader(this.bus);
  /** Whose appointments the list holds, and of which date. */
  private shown = '';

  async getAppointments(date: string | null, custId: string): Promise<Outcome<AppointmentRow[]>> {
    const wanted = JSON.stringify([date, custId]);
    if (wanted !== this.shown) this.clear();
    this.shown = wanted;
    this.update(({ status }) => {
      status.loaded = false;
      delete status.failed;
    });
    const answer = await this.reader.getAppointments(date, custId);
    if (answer.ok) {
      this.update((state) => {
        state.data.appointmentList = castDraft(answer.value);
        state.status.loaded = true;
      });
    } else if (!isDropped(answer)) {
      this.update(({ status }) => {
        status.failed = true;
      });
    }
    return answer;
  }

  /** Empties the list, also of what is still on its way. */
  clear(): void {
    this.reader.dropAnswers();
    this.shown = '';
    this.replace(NO_APPOINTMENTS);
  }

  getCount(): number {
    return this.state.data.appointmentList.length;
  }

  _flushCache(): void {
    this.reader._flushCache();
  }
}
