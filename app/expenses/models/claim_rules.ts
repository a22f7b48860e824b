import type { ExpenseClaim } from '../../context/events/expenses';
import { LaterThan, Required } from '../../lib/forms/validators';
import type { EditableForm } from '../../lib/state_machine/editable_form';
import type { FieldInstance } from '../../lib/state_machine/field_instance';
import type { FormRules } from '../../lib/state_machine/form_options';
import { isEmpty } from '../../lib/values';

export const WRONG_DATES = 'End Date cannot be before Start Date';

/** What was claimed stands in the form, whose end has to come after its start, and which has to say something. */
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
    const { blankClaim } = this;
    const end = LaterThan(startOf(this.form), WRONG_DATES);
    for (const field of this.form.fields) {
      const check = field.object.id === 'to_date' ? end : undefined;
      field.replaceCheck(Number.POSITIVE_INFINITY, field === blankClaim ? Required() : check);
    }
  }

  /** Where a claim begins that could be sent blank. Numbers are what a form starts with: they claim nothing. */
  private get blankClaim(): FieldInstance | undefined {
    const answers = this.form.fields.filter(({ isShown, value }) => isShown && typeof value !== 'number');
    const isBlank = answers.every(
      ({ value, object }) => isEmpty(value) && object.validators?.includes('none'),
    );
    return isBlank ? answers[0] : undefined;
  }
}

/** When it began what is claimed for. A day that was put in for another kind of claim doesn't count. */
export function startOf(form: EditableForm): string {
  const field = form.getField('from_date');
  return field?.isShown ? String(field.value ?? '') : '';
}
