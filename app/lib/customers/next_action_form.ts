import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import type { Query } from '../query_string';
import type { EditableForm } from '../state_machine/editable_form';
import type { FormOptions, InitOptions } from '../state_machine/form_options';
import { FormStateMachine } from '../state_machine/form_state_machine';
import { NextActionRules, type ReceiptOptions } from './next_action_rules';

/** Where the server describes what can be done next about a customer, and where it takes what was done. */
export const NEXT_ACTION_PATHS = {
  path: '/vantro/get_meta_for_next_action_form.php',
  submitPath: '/vantro/reminder_next_action_submit.php',
} satisfies Partial<FormOptions>;

type NextActionOptions = Pick<FormOptions, 'context' | 'purpose'> & ReceiptOptions;

/** The form that records what was done, or will be done, about a customer or a reminder. */
export class NextActionForm<
  Subject extends CustomerSummary = CustomerSummary,
> extends FormStateMachine<Subject> {
  constructor(private readonly action: NextActionOptions) {
    const { context, purpose } = action;
    const rules = (form: EditableForm) => new NextActionRules(form, action);
    super({ ...NEXT_ACTION_PATHS, context, purpose, rules });
  }

  override init(init: InitOptions<Subject>): Promise<void> {
    this.bus.trigger(events.callHistory.backgroundSync);
    return super.init({ ...init, formElements: init.subject?.form_elements });
  }

  override asyncParams(fieldId: string, query: Query): Promise<void> {
    return super.asyncParams(fieldId, { ...query, cust_id: this.custId });
  }

  updateOutstandingOrderNo(orderNumber: string | null, amount: string | null): void {
    this.answer(this.action.orderField, orderNumber);
    this.answer('receipt_amount', amount);
  }

  /** The user may have been at what the customer has booked on the chosen days. */
  protected override comeBack(): void {
    super.comeBack();
    for (const field of this.fields) {
      if (field.object.type === 'activity_date' && field.value) field.setValue(field.value);
    }
  }
}
