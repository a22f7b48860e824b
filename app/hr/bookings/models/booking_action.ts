import type { EventBus } from '../../../context/bus';
import { events } from '../../../context/events';
import { FeatureModel } from '../../../context/feature_model';
import { isSameId } from '../../../lib/forms/choices';
import { BookingForm } from '../../../lib/forms/passengers/booking_form';
import type { Employee, Passengers } from '../../../lib/forms/passengers/passengers';
import { StateFusion, type WithForms } from '../../../lib/state_machine/state_fusion';
import type { OptionsCallback, SelectOption } from '../../../lib/state_machine/types';
import { deviceStorage } from '../../../lib/storage';
import { router } from '../../../routes';
import type { BookingCards } from './booking_cards';
import { Colleagues } from './colleagues';

/** What a new request is for. Every other purpose is a step on a request. */
export const NEW_REQUEST = 'request_dsl';

/** What the form does. */
interface Step {
  readonly purpose: string;
  /** The request that it acts on; null for a new one. */
  readonly id: string | null;
}

export type BookingActionState = WithForms<Step>;

/** The page of a request. */
const REQUEST = '/hr/bookings/showMore';

/** "Book for Self Too" among the choices of its field, and where it puts the user. */
const SELF = '1';
const LIST_BY_FIELD: Readonly<Record<string, string>> = {
  travel_bookings: 'passengers',
  room_bookings: 'guests',
};
const FIELD_BY_TYPE: Readonly<Record<string, string>> = { 1: 'travel_bookings', 2: 'room_bookings' };

const WITHOUT_SELF =
  'Looks like you have not included yourself in this booking request. Confirm the same to proceed. Incase you want to add yourself, please select Book for Self Too in the request and proceed.';
const SELF_UNKNOWN = 'Your own details are not known. Add yourself to the list instead.';

/** The form in which a journey or a stay is asked for, or a step is taken on a request. */
export class BookingAction extends StateFusion(FeatureModel<BookingActionState>) {
  protected state: BookingActionState = { digest: {} };
  readonly form = new BookingForm<Step>({
    path: '/vantro/booking_dsl.php',
    submitPath: '/vantro/booking_dsl_submit.php',
    keeps: 'forVisit',
    context: this,
  });
  private readonly colleagues = new Colleagues(this.bus);

  constructor(
    bus: EventBus,
    private readonly own: BookingCards,
    /** Runs when a request has changed while the user looks at something else. */
    private readonly changed: () => void,
  ) {
    super(bus);
  }

  init(purpose: string, id: string | null = null): Promise<void> {
    return this.form.init({ subject: { purpose, id }, id, type: purpose, options: { id } });
  }

  autoSave(fieldId: string, value: unknown): void {
    this.form.answer(fieldId, value);
    const list = LIST_BY_FIELD[fieldId];
    if (!list) return;
    if (this.isForSelf(fieldId)) this.listSelf(fieldId, list);
    else this.form.change<Passengers>(list, (persons) => persons.deletePassengers(placeOfSelf(persons)));
  }

  takeAction(): void {
    const submit = () => this.submit();
    if (!this.leavesOutSelf()) submit();
    else {
      const title = 'Booking without self?';
      this.bus.trigger(events.ui.confirm, WITHOUT_SELF, title, submit, 'Proceed', 'Cancel');
    }
  }

  /** Finds employees and partners, without the user and those who are on the form. */
  async getEmpPartner(name: string, callback: OptionsCallback): Promise<void> {
    const found = await this.colleagues.search(name);
    const known = [deviceStorage.getItem('user_id'), ...this.form.chosenEmployees];
    const options = found.filter(({ value }) => !known.some((id) => isSameId(id, value)));
    callback(null, { options: options as SelectOption[], complete: false });
  }

  /** Fills in what is known of somebody who was chosen. Without anybody, the line is emptied with its name. */
  async fetchProofDetails(employee: Employee | null): Promise<void> {
    if (employee) this.form.putDetails(employee, await this.colleagues.detailsOf(employee));
  }

  private isForSelf(fieldId: string): boolean {
    return [this.form.getField(fieldId)?.value].flat().some((choice) => isSameId(choice, SELF));
  }

  private async listSelf(fieldId: string, list: string): Promise<void> {
    if (!this.own.getState().selfDetails) await this.own.getBookings();
    if (!this.isForSelf(fieldId)) return;
    const { selfDetails, failed } = this.own.getState();
    if (selfDetails) {
      this.form.change<Passengers>(list, (persons) => {
        if (placeOfSelf(persons) < 0) persons.addPassengers({ ...selfDetails, type: 'self' });
      });
      return;
    }
    // A tick would say that the user is on the list.
    this.form.answer(fieldId, null);
    if (!failed) this.bus.trigger(events.ui.alert, SELF_UNKNOWN, 'Info');
  }

  private leavesOutSelf(): boolean {
    const { form } = this;
    const type = form.getField('booking_type')?.value;
    const field = FIELD_BY_TYPE[String(type)];
    if (!field || !Object.keys(LIST_BY_FIELD).every((id) => form.getField(id))) return false;
    const { selfDetails, loading } = this.own.getState();
    const isStillMissing = loading && !selfDetails;
    return isStillMissing || !this.isForSelf(field);
  }

  private async submit(): Promise<void> {
    const { subject } = this.form;
    if (!subject) return;
    const { purpose, id } = subject;
    await this.form.takeAction({
      id,
      type: purpose,
      success: ({ wasLeft }) => {
        // A step is taken from the request's page, which was opened from a list or from the inbox.
        if (wasLeft) this.changed();
        else router.back(router.isAfter(REQUEST) ? 3 : 1, '/hr/bookings');
      },
    });
  }
}

const placeOfSelf = (persons: Passengers): number =>
  persons.getData().findIndex(({ type }) => type === 'self');
