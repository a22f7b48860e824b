import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { includesId, isSameId } from '../forms/choices';
import type { Query } from '../query_string';
import type { FormOptions, InitOptions } from '../state_machine/form_options';
import { FormStateMachine } from '../state_machine/form_state_machine';
import { isEmpty } from '../values';

/** Where the server describes what can be done next about a customer, and where it takes what was done. */
export const NEXT_ACTION_PATHS = {
  path: '/vantro/get_meta_for_next_action_form.php',
  submitPath: '/vantro/reminder_next_action_submit.php',
} satisfies Partial<FormOptions>;

interface NextActionOptions extends Pick<FormOptions, 'context' | 'purpose'> {
  /** The field with the order that a receipt is for. */
  orderField: string;
  /** Tells the user at once when a kind of receipt can't be taken from the customer. */
  refusesReceipts?: boolean;
}

const RECEIPT = 'receipt_entry_for';

/** The form that records what was done, or will be done, about a customer or a reminder. */
export class NextActionForm extends FormStateMachine {
  /** The customer or reminder that the form is about, as it was opened. */
  opened: CustomerSummary | null = null;

  constructor(private readonly rules: NextActionOptions) {
    const { context, purpose } = rules;
    super({ ...NEXT_ACTION_PATHS, context, purpose, postCompile: () => this.preset() });
  }

  open(about: CustomerSummary | null, init: InitOptions): Promise<void> {
    this.opened = about;
    this.bus.trigger(events.callHistory.backgroundSync);
    return this.init(init);
  }

  override autoSave(fieldId: string, value: unknown): void {
    const accepted = fieldId === RECEIPT && this.refuses(value) ? null : value;
    super.autoSave(fieldId, accepted, { formElements: this.opened?.form_elements });
    if (fieldId === RECEIPT && isSameId(accepted, '1')) this.startAdvance();
  }

  override asyncParams(fieldId: string, query: Query): Promise<void> {
    return super.asyncParams(fieldId, { ...query, cust_id: this.custId });
  }

  updateOutstandingOrderNo(orderNumber: string | null, amount: string | null): void {
    this.answer(this.rules.orderField, orderNumber);
    this.answer('receipt_amount', amount);
  }

  /** Starts the form with what is known of the customer. */
  private preset(): void {
    const { lead_status = null, prospect_status = null, form_elements } = this.opened ?? {};
    this.autoSave('lead_status', lead_status);
    this.autoSave('prospect_status', isSameId(prospect_status, '0') ? null : prospect_status);

    const { lead_status_editable_in: editableIn } = this.getState().local;
    if (Array.isArray(editableIn))
      this.define('lead_status', { disabled: !editableIn.includes(lead_status) });

    for (const [fieldId, value] of Object.entries(form_elements ?? {})) this.autoSave(fieldId, value);
  }

  /** An advance is received for no order yet, so its amount is free: each time, one more of its checks goes. */
  private startAdvance(): void {
    const amount = this.getField('receipt_amount');
    if (amount) amount.validators = amount.validators.filter((_, place) => place !== 1);
    this.autoSave('receipt_amount', null);
    this.autoSave(this.rules.orderField, null);
  }

  private refuses(kind: unknown): boolean {
    if (!this.rules.refusesReceipts) return false;
    const { valid_values: valid, validation_msg: reason } = this.getField(RECEIPT)?.object ?? {};
    if (!valid || isEmpty(kind) || includesId(valid, kind)) return false;
    this.bus.trigger(events.ui.alert, reason || 'Not allowed to choose this value.', 'Info');
    return true;
  }
}
