import type { ApprovalItem } from '../../context/events/approvals';
import { NEXT_ACTION_PATHS } from '../../lib/customers/next_action_form';
import type { EditOptions, FormOwner } from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/** The form that records a decision. Its rules can depend on what is decided on. */
export class DecisionForm extends FormStateMachine {
  constructor(
    context: FormOwner,
    private readonly approval: () => ApprovalItem | null,
  ) {
    super({ ...NEXT_ACTION_PATHS, context, purpose: 'approval' });
  }

  override autoSave(fieldId: string, value: unknown, edit?: EditOptions): void {
    super.autoSave(fieldId, value, { ...edit, formElements: this.approval()?.form_elements });
  }
}
