import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CallRecord, ContactInput, NumberAction } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import type { CallWrites } from './call_writes';

/** What the two dialogs hold. At most one of them is open. */
export type DialogState = { readonly [Input in ContactInput]: string | null } & {
  /** The number that is to become a contact of a customer, while that is asked for. */
  readonly phoneNumber: string | null;
  /** The call whose number several outlets share, while the user chooses one of them. */
  readonly outlets: CallRecord | null;
};

const CLOSED: DialogState = {
  phoneNumber: null,
  chosenCustomer: null,
  contact_name: null,
  contact_designation: null,
  outlets: null,
  takeActionCustomer: null,
};

/** What users do about the number of a call, and the dialogs that ask them for more. */
export class NumberActions extends FeatureModel<DialogState> {
  protected state = CLOSED;

  constructor(
    bus: EventBus,
    private readonly writes: CallWrites,
    private readonly reload: () => void,
  ) {
    super(bus);
  }

  async takeAction(number: string, action: NumberAction): Promise<void> {
    if (action === 'lead') this.createLead(number);
    else if (action === 'update') this.replace({ ...CLOSED, phoneNumber: number });
    else await this.mark(number, action);
  }

  setOutletInfo(call: CallRecord): void {
    this.replace({ ...CLOSED, outlets: call });
  }

  autoSaveContactInfo(input: ContactInput, value: string): void {
    const isTakenBack = input === 'chosenCustomer' && !value;
    const others = isTakenBack ? { contact_name: null, contact_designation: null } : {};
    this.replace({ ...this.state, ...others, [input]: value || null });
  }

  /** Makes the number a contact of the chosen customer. The dialog stays until that has worked. */
  async updateContact(): Promise<void> {
    const { phoneNumber, chosenCustomer, contact_designation, contact_name } = this.state;
    const contact = {
      phone_number: phoneNumber,
      cust_id: chosenCustomer,
      contact_designation,
      contact_name,
    };
    const saved = await this.writes.send('/vantro/update_contact.php', {
      json: [contact],
      done: 'Contact Updated successfully',
      undone: 'Problem in updating contact',
    });
    if (!saved.ok) return;
    // Another number may be asked about by now.
    if (this.state.phoneNumber === phoneNumber) this.close();
    this.reload();
  }

  close(): void {
    this.replace(CLOSED);
  }

  private createLead(number: string): void {
    this.bus.trigger(events.ui.route, '/new_lead/summary/call_history');
    this.bus.trigger(events.new_lead.updateContact, { contact_value: number });
  }

  /** Says of a number without a customer that there need be none. */
  private async mark(phone_number: string, action: NumberAction): Promise<void> {
    const saved = await this.writes.send('/vantro/action_against_call.php', {
      json: { phone_number, action },
      mayBeEmpty: true,
      done: () => 'Updated successfully',
      undone: 'Problem in updating',
      accepted: this.reload,
    });
    if (!saved.ok && !isDropped(saved)) this.reload();
  }
}
