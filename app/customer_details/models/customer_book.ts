/*
 * Keeps one customer selected on top of the search, together with what is loaded about them: the
 * detail, the existing appointments and a past chat. `show` and `bypass` both select through
 * `choose`; the first then loads the detail, while the second clears it. `getExistingAppointments`
 * reads the selection back from the state, so it does nothing until a customer has been chosen.
 */
import { castDraft } from 'immer';
import type { CustomerSummary } from '../../context/events/arguments';
import { AppointmentReader, type AppointmentRow } from '../../lib/customers/appointment_reader';
import { CustomerDetailScrollable } from '../../lib/customers/customer_detail_scrollable';
import type { BookedAppointment, ExistingAppointments } from '../../lib/customers/customer_records';
import type { PastChat } from '../../lib/customers/detail_groups';
import { StateFusion } from '../../lib/state_machine/state_fusion';
import { withDefault } from '../../lib/values';
import { CustomerSearch } from './customer_search';

/** Shows one customer of those found, or one whom another feature hands over. */
export abstract class CustomerBook extends StateFusion(CustomerDetailScrollable(CustomerSearch)) {
  override readonly path = '/vantro/get_reminder_details.php';
  private readonly appointments = new AppointmentReader(this.bus);

  show(custId: string, customer: CustomerSummary): Promise<void> {
    this.choose(customer);
    return this.loadDetail({ id: custId, purpose: 'followup_activity' });
  }

  /** Takes a customer whom another feature hands over to one of the forms. */
  bypass(customer: CustomerSummary): void {
    this.choose(customer);
    this.clearDetail();
  }

  get customer(): CustomerSummary | null {
    return this.state.expel.customerSummary;
  }

  getSelectedCustomerId(): string | null {
    return this.customer?.cust_id ?? null;
  }

  updateChatData(chat: PastChat): void {
    this.update(({ expel }) => {
      expel.chatHistory = castDraft(chat);
    });
  }

  async getExistingAppointments(): Promise<void> {
    const custId = this.getSelectedCustomerId();
    if (!custId) return;
    const answer = await this.appointments.getAppointments(null, custId);
    // The selection may have moved on during the request, and the answer would then land under the
    // wrong customer. A failed answer leaves the appointments as they are.
    if (!answer.ok || this.getSelectedCustomerId() !== custId) return;
    this.update(({ expel }) => {
      expel.detail.existingAppointments = castDraft(summaryOf(answer.value));
    });
  }

  protected choose(customer: CustomerSummary | null): void {
    // Compared before the update, which overwrites the id. Null never counts as the same, because
    // undefined is compared with null here, so deselecting also drops the appointments.
    const isSame = customer?.cust_id === this.getSelectedCustomerId();
    this.update(({ expel }) => {
      expel.customerSummary = castDraft(customer);
      if (!isSame) expel.detail.existingAppointments = null;
    });
  }
}

/**
 * Groups the rows by name and keeps their order within a group. Two rows named "Demo" and one
 * named "Visit" give a count of 3, with lists of two and one.
 */
function summaryOf(appointments: readonly AppointmentRow[]): ExistingAppointments {
  const summary: Record<string, BookedAppointment[]> = {};
  for (const { appointment_name: name, app_date: date } of appointments) {
    const appointment_name = withDefault(name);
    summary[appointment_name] ??= [];
    summary[appointment_name].push({ appointment_name, date });
  }
  return { count: appointments.length, summary };
}
