import { BUS } from '../../../context/bus';
import { AppointmentReader } from '../../customers/appointment_reader';
import { parseDate } from '../../dates';
import { isDropped } from '../../outcome';
import type { CompositeModel } from '../../state_machine/plugins/composite_type';
import type { FormOfField } from '../../state_machine/plugins/field_type';
import type { PlainFieldState } from '../../state_machine/types';
import { isEmpty } from '../../values';
import { entryState } from '../entry_state';
import { DateWithTime } from '../validators';

export interface ActivityDateState extends PlainFieldState {
  readonly appointmentListLoading: boolean;
  /** How many appointments the customer has on the chosen day. */
  readonly appointmentCount: number;
  /** Of the form's customer; false when the form is about none. */
  readonly customerId: string | null | false;
}

/** When something is planned. The field looks up what the form's customer has booked on that day. */
export class ActivityDate implements CompositeModel {
  private readonly appointments: AppointmentReader;
  private state: ActivityDateState;
  /** Still stands while the answer about another day is awaited. */
  private lastCount = 0;

  constructor({ owner, custId }: FormOfField) {
    this.appointments = new AppointmentReader(owner?.bus ?? BUS);
    this.state = {
      value: null,
      valid: true,
      messages: [],
      appointmentListLoading: false,
      appointmentCount: 0,
      // By the time that the form has come, the user may have chosen another customer.
      customerId: owner?.getSelectedCustomerId ? (custId ?? owner.getSelectedCustomerId() ?? null) : false,
    };
  }

  getState(): ActivityDateState {
    return this.state;
  }

  type(typed?: string): void {
    const { valid, messages } = entryState(typed, [DateWithTime()]);
    if (typed !== this.state.typed) this.change({ typed, valid, messages });
  }

  async setValue(value: unknown, done: () => void): Promise<void> {
    this.type();
    const day = parseDate(isEmpty(value) ? null : String(value));
    if (!day.isValid()) {
      this.appointments.dropAnswers();
      this.change({
        value: isEmpty(value) ? null : value,
        appointmentListLoading: false,
        appointmentCount: 0,
      });
      return;
    }
    this.change({ value, appointmentListLoading: true, appointmentCount: this.lastCount });
    const customer = String(this.state.customerId ?? '');
    const answer = await this.appointments.getAppointments(day.format('YYYY-MM-DD'), customer);
    if (isDropped(answer)) return;
    this.lastCount = answer.ok ? answer.value.length : 0;
    this.change({ appointmentListLoading: false, appointmentCount: this.lastCount });
    done();
  }

  private change(changes: Partial<ActivityDateState>): void {
    this.state = { ...this.state, ...changes };
  }
}
