import { ChangingCheck } from '../../lib/forms/changing_check';
import { LaterThan } from '../../lib/forms/validators';
import type { FieldInstance } from '../../lib/state_machine/field_instance';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

export const WRONG_DATES = 'End Date cannot be before Start Date';

/** The form of a claim, whose end says so when it doesn't come after its start. */
export class ClaimForm extends FormStateMachine {
  private readonly endCheck = new ChangingCheck(Number.POSITIVE_INFINITY);
  private checked: { readonly end?: FieldInstance; readonly start?: unknown } = {};

  protected override settle(): void {
    const end = this.getField('to_date');
    const start = this.getField('from_date')?.value;
    if (!end || (end === this.checked.end && start === this.checked.start)) return;
    this.checked = { end, start };
    this.endCheck.change(end, LaterThan(String(start ?? ''), WRONG_DATES));
  }
}
