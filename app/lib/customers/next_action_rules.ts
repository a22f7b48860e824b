import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { includesId, isSameId } from '../forms/choices';
import { NoValidation } from '../forms/validators';
import type { EditableForm } from '../state_machine/editable_form';
import type { FormRules } from '../state_machine/form_options';
import { isEmpty } from '../values';

export interface ReceiptOptions {
  /** The field with the order that a receipt is for. */
  readonly orderField: string;
  /** Tells the user at once when a kind of receipt can't be taken from the customer. */
  readonly refusesReceipts?: boolean;
}

const RECEIPT = 'receipt_entry_for';
const ADVANCE = '1';
const AMOUNT = 'receipt_amount';

/** What the form for an action does of itself: it starts with what is known of the customer, and checks receipts. */
export class NextActionRules implements FormRules {
  constructor(
    private readonly form: EditableForm,
    private readonly options: ReceiptOptions,
  ) {}

  begin(): void {
    const { form } = this;
    const about = form.subject as CustomerSummary | null;
    const { lead_status = null, prospect_status = null, form_elements } = about ?? {};
    form.autoSave('lead_status', lead_status);
    form.autoSave('prospect_status', isSameId(prospect_status, '0') ? null : prospect_status);

    const { lead_status_editable_in: editableIn } = form.getState().local;
    if (Array.isArray(editableIn)) {
      // Without a status to start from, any can be chosen.
      form.define('lead_status', { disabled: !isEmpty(lead_status) && !editableIn.includes(lead_status) });
    }
    for (const [fieldId, value] of Object.entries(form_elements ?? {})) {
      form.autoSave(fieldId, this.accept(fieldId, value));
    }
  }

  accept(fieldId: string, value: unknown): unknown {
    if (fieldId !== RECEIPT || !this.options.refusesReceipts) return value;
    const { valid_values: valid, validation_msg: reason } = this.form.getField(RECEIPT)?.object ?? {};
    if (!valid || isEmpty(value) || includesId(valid, value)) return value;
    this.form.bus.trigger(events.ui.alert, reason || 'Not allowed to choose this value.', 'Info');
    return null;
  }

  follow(fieldId: string): void {
    if (fieldId !== RECEIPT || !this.isAdvance) return;
    for (const dependent of [AMOUNT, this.options.orderField]) this.form.autoSave(dependent, null);
  }

  /** An advance is received for no order yet, so its amount has no limit. */
  settle(): void {
    this.form.getField(AMOUNT)?.replaceCheck(1, this.isAdvance ? NoValidation() : undefined);
  }

  private get isAdvance(): boolean {
    return isSameId(this.form.getField(RECEIPT)?.value, ADVANCE);
  }
}
