import { events } from '../../context/events';
import type { GstInput } from '../../context/events/gst';
import { FeatureModel } from '../../context/feature_model';
import { isSameId } from '../../lib/forms/choices';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import type { GstinContact, GstinOutlet } from './gstin_outlet';

export interface GstinState {
  /** As the user has edited them. */
  readonly outlets: readonly GstinOutlet[];
  /** The outlet to be updated, by its customer id. */
  readonly selectedOutlet: string | null;
  /** The mobile number that gets the one-time password. */
  readonly selectedContact: string | null;
  /** What the server said when it sent that. */
  readonly otp_msg: string | null;
  readonly entered_otp: string | null;
  readonly loading: boolean;
}

const NOTHING_BEGUN: GstinState = {
  outlets: [],
  selectedOutlet: null,
  selectedContact: null,
  otp_msg: null,
  entered_otp: null,
  loading: false,
};

const NO_CONTACT =
  'Proprietor Mobile number is not found for GSTIN verification. Kindly update the same in Security Manager in POS or Contact Corvane.';

export const selectedOutletOf = ({ outlets, selectedOutlet }: GstinState): GstinOutlet | undefined =>
  outlets.find(({ cust_id }) => cust_id === selectedOutlet);

export const contactsOf = (outlet: GstinOutlet | undefined): readonly GstinContact[] =>
  recordsIn(outlet?.cust_contact);

const Form = Deferrable(FeatureModel<GstinState>);

/** The outlets whose GSTIN the user may update, and what is put in for one of them. */
export abstract class GstinForm extends Form {
  protected state = NOTHING_BEGUN;
  /** Another one each time that the user starts over. */
  protected attempt = {};

  async getOutlets(): Promise<void> {
    this.startOver();
    this.set({ loading: true });
    const answer = await this.indexAt('/vantro/get_customer_details_for_edit.php', { request_from: 2 });
    if (isDropped(answer)) return;
    const outlets = answer.ok ? recordsIn<GstinOutlet>(answer.value) : [];
    this.set({ loading: false, outlets });
    if (outlets[0] && outlets.length === 1) this.selectOutlet(outlets[0].cust_id);
  }

  modelSave(input: GstInput, value: string): void {
    if (input === 'outlet') this.selectOutlet(value);
    else if (input === 'radio') this.stateGstin(value !== '0');
    else if (input === 'contact') this.set({ selectedContact: value || null });
    else if (input === 'otp') this.set({ entered_otp: value });
    else this.edit({ [input]: value });
  }

  /** Forgets the outlets, with all that was put in. */
  startOver(): void {
    this.attempt = {};
    this.dropAnswers();
    this.replace(NOTHING_BEGUN);
  }

  private selectOutlet(id: string): void {
    const outlet = this.state.outlets.find(({ cust_id }) => isSameId(cust_id, id));
    const contacts = contactsOf(outlet);
    const only = contacts.length === 1 ? contacts[0] : undefined;
    this.set({ selectedOutlet: outlet?.cust_id ?? null, selectedContact: only?.contact ?? null });
  }

  /** Nothing can be confirmed for an outlet where nobody gets the one-time password. */
  private stateGstin(isGstin: boolean): void {
    const outlet = selectedOutletOf(this.state);
    const hasContact = contactsOf(outlet).length > 0;
    // Without a change the choice on the screen is taken back.
    this.edit(hasContact ? { is_gstin: isGstin } : {});
    if (!hasContact) this.bus.trigger(events.ui.alert, outlet?.message || NO_CONTACT, 'Info');
  }

  private edit(changes: Partial<GstinOutlet>): void {
    const { outlets, selectedOutlet } = this.state;
    this.set({
      outlets: outlets.map((outlet) =>
        outlet.cust_id === selectedOutlet ? { ...outlet, ...changes } : outlet,
      ),
    });
  }
}
