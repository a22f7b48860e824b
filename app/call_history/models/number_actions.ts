import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CallRecord, ContactInput, NumberAction } from '../../context/events/call_history';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';

/** What the two dialogs hold. At most one of them is open. */
export type DialogState = { readonly [Input in ContactInput]: string | null } & {
  /** The number that is to become a contact of a customer, while that is asked for. */
  readonly phoneNumber: string | null;
  /** The call whose number several outlets share, while the user chooses one of them. */
  readonly outlets: CallRecord | null;
  /** The numbers about which something is on its way to the server. */
  readonly saving: readonly unknown[];
};

const CLOSED: Omit<DialogState, 'saving'> = {
  phoneNumber: null,
  chosenCustomer: null,
  contact_name: null,
  contact_designation: null,
  outlets: null,
  takeActionCustomer: null,
};

/** What users do about the number of a call, and the dialogs that ask them for more. */
export class NumberActions extends FeatureModel<DialogState> {
  protected state: DialogState = { ...CLOSED, saving: [] };
  private readonly outgoing = new Outgoing((saving) => this.set({ saving }));

  constructor(
    bus: EventBus,
    private readonly reload: () => void,
  ) {
    super(bus);
  }

  async takeAction(number: string, action: NumberAction): Promise<void> {
    if (action === 'lead') this.createLead(number);
    else if (action === 'update') this.set({ ...CLOSED, phoneNumber: number });
    else await this.mark(number, action);
  }

  setOutletInfo(call: CallRecord): void {
    this.set({ ...CLOSED, outlets: call });
  }

  autoSaveContactInfo(input: ContactInput, value: string): void {
    const isTakenBack = input === 'chosenCustomer' && !value;
    const others = isTakenBack ? { contact_name: null, contact_designation: null } : {};
    this.set({ ...others, [input]: value || null });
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
    const number = this.outgoing.record(() => this.state.phoneNumber);
    const saved = await write(this.bus, '/vantro/update_contact.php', {
      about: number,
      json: [contact],
      done: 'Contact Updated successfully',
      undone: 'Problem in updating contact',
      isKept: () => number.isInHand(),
      titles: { done: 'Success' },
    });
    if (!saved.ok) return;
    if (number.isInHand()) this.close();
    this.reload();
  }

  close(): void {
    this.set(CLOSED);
  }

  private createLead(number: string): void {
    this.bus.trigger(events.ui.route, '/new_lead/summary/call_history');
    this.bus.trigger(events.new_lead.updateContact, { contact_value: number });
  }

  /** Says of a number without a customer that there need be none. */
  private async mark(phone_number: string, action: NumberAction): Promise<void> {
    const saved = await write(this.bus, '/vantro/action_against_call.php', {
      about: this.outgoing.record(() => phone_number),
      json: { phone_number, action },
      mayBeEmpty: true,
      done: () => 'Updated successfully',
      undone: 'Problem in updating',
      titles: { done: 'Success' },
      accepted: this.reload,
    });
    if (!saved.ok && !isDropped(saved)) this.reload();
  }
}
