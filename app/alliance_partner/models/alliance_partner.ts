import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { isEmpty, recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { write } from '../../mixins/write';

/** The customer who bought under an order number. */
export interface CustomerOfOrder {
  readonly cust_name?: string;
  readonly cust_id?: string;
  readonly asa_status?: string;
  /** What the customer has installed. */
  readonly products?: readonly string[] | null;
  readonly can_trial?: boolean;
  /** Why there can't be a trial. */
  readonly trial_fail_msg?: string | null;
}

export interface AlliancePartnerState {
  readonly order_no: string;
  readonly order_no_valid: boolean;
  readonly customer_details: CustomerOfOrder | null;
  /** The number by which that customer was found. The one in the box may be another by now. */
  readonly foundBy: string;
  /** A request is on its way. */
  readonly loading: boolean;
  /** It is a trial order, beside which nothing else may start. */
  readonly isOrdering: boolean;
  /** How many trials have been ordered. Each number is entered in a new box. */
  readonly trials: number;
}

const NOTHING_ENTERED: AlliancePartnerState = {
  order_no: '',
  order_no_valid: false,
  customer_details: null,
  foundBy: '',
  loading: false,
  isOrdering: false,
  trials: 0,
};

/** Letters and digits. */
export const ORDER_NUMBER_LENGTH = 19;

/** Whether a trial can be ordered for the number in the box. */
export const canOrderTrial = ({ customer_details, foundBy, order_no }: AlliancePartnerState) =>
  Boolean(customer_details?.can_trial) && foundBy === order_no;

/** Finds the customer behind an order number, and orders a trial for them. */
export class AlliancePartner extends Deferrable(FeatureModel<AlliancePartnerState>) {
  protected state = NOTHING_ENTERED;
  override readonly path = '/vantro/alliance_partner.php';

  /** Keeps what is typed or pasted as the order number, in its own letter case. */
  saveOrderNumber(text: string): void {
    const order_no = text.replace(/[^A-Za-z\d]/g, '').slice(0, ORDER_NUMBER_LENGTH);
    this.set({ order_no, order_no_valid: order_no.length === ORDER_NUMBER_LENGTH });
  }

  async getCustomerDetails(): Promise<void> {
    const { order_no, isOrdering } = this.state;
    if (isOrdering) return;
    this.set({ customer_details: null, loading: true });
    const answer = await this.get<unknown>({ orderNumber: order_no, purpose: 'get_customer_details' });
    if (isDropped(answer)) return;
    const found = recordsIn<CustomerOfOrder>([answer.ok && answer.value]).find((record) => !isEmpty(record));
    this.set({ customer_details: found ?? null, foundBy: order_no, loading: false });
  }

  async createTrialOrder(): Promise<void> {
    if (this.state.isOrdering || !canOrderTrial(this.state)) return;
    const ordered = await write(this.bus, this.path, {
      query: { orderNumber: this.state.order_no, purpose: 'create_trial_order' },
      writesFor: 'alliance_partner_order',
      busy: (isOrdering) => this.set({ loading: isOrdering, isOrdering }),
      done: 'Trial Order created successfully.',
    });
    if (ordered.ok) this.startOver();
  }

  setLoading(loading: boolean): void {
    this.set({ loading });
  }

  /** Starts over, unless an order is on its way: the partner has to hear how it ends. */
  reset(): void {
    if (this.state.isOrdering) return;
    this.dropAnswers();
    this.replace(NOTHING_ENTERED);
  }

  private startOver(): void {
    const { trials } = this.state;
    this.reset();
    this.set({ trials: trials + 1 });
  }
}
