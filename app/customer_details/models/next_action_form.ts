import type { CustomerSummary } from '../../context/events/arguments';
import type { FormStateMachine } from '../../lib/state_machine/form_state_machine';

type Edit = (fieldId: string, value: unknown) => void;

/** Starts a form that records an action with what is known of the customer. */
export function presetNextAction(form: FormStateMachine, customer: CustomerSummary | null, edit: Edit): void {
  const { lead_status = null, prospect_status = null, form_elements } = customer ?? {};
  edit('lead_status', lead_status);
  edit('prospect_status', prospect_status === '0' ? null : prospect_status);

  const { lead_status_editable_in: editableIn } = form.getState().local;
  if (Array.isArray(editableIn)) form.define('lead_status', { disabled: !editableIn.includes(lead_status) });

  for (const [fieldId, value] of Object.entries(form_elements ?? {})) edit(fieldId, value);
}

/** An advance is received for no order yet, so its amount is free: each time, one more of its checks goes. */
export function startReceipt(form: FormStateMachine, orderField: string, edit: Edit): void {
  const amount = form.getField('receipt_amount');
  if (amount) amount.validators = amount.validators.filter((_, place) => place !== 1);
  edit('receipt_amount', null);
  edit(orderField, null);
}
