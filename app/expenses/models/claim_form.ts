import { ChangingCheck } from '../../lib/forms/changing_check';
import { LaterThan } from '../../lib/forms/validators';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

export const WRONG_DATES = 'End Date cannot be before Start Date';

/** The form of a claim, whose end says so when it doesn't come after its start. */
export class ClaimForm extends FormStateMachine {
  private readonly endCheck = new ChangingCheck(Number.POSITIVE_INFINITY);

  protected override settle(): void {
    const start = this.getField('from_date')?.value;
    const end = this.getField('to_date');
    if (end) this.endCheck.change(end, LaterThan(String(start ?? ''), WRONG_DATES));
  }
}
