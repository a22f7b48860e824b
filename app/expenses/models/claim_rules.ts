import type { ExpenseClaim } from '../../context/events/expenses';
import { LaterThan } from '../../lib/forms/validators';
import type { EditableForm } from '../../lib/state_machine/editable_form';
import type { FormRules } from '../../lib/state_machine/form_options';

export const WRONG_DATES = 'End Date cannot be before Start Date';

/** What was claimed stands in the form, and its end says so when it doesn't come after its start. */
export class ClaimRules implements FormRules {
  constructor(
    private readonly form: EditableForm,
    private readonly claim: ExpenseClaim | null,
  ) {}

  /** The definition is the same for all claims. */
  begin(): void {
    const values = Object.entries(this.claim?.form_elements ?? {});
    for (const [fieldId, value] of values) this.form.autoSave(fieldId, value);
  }

  settle(): void {
    const start = this.form.getField('from_date')?.value;
    const check = LaterThan(String(start ?? ''), WRONG_DATES);
    this.form.getField('to_date')?.replaceCheck(Number.POSITIVE_INFINITY, check);
  }
}
