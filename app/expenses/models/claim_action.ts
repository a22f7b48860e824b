import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { ExpenseClaim } from '../../context/events/expenses';
import { FeatureModel } from '../../context/feature_model';
import type { FormOptions, Saved } from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { ExpenseLists } from './expense_lists';

/** Where the server describes the forms about expenses, and where it takes them. */
export const EXPENSE_FORM_PATHS = {
  path: '/vantro/expense_meta_form.php',
  submitPath: '/vantro/submit_expenses.php',
} satisfies Partial<FormOptions>;

export interface ClaimActionState extends WithForms {
  expel: {
    /** The claim that is edited; null while a new one is made. */
    expenseSummary: ExpenseClaim | null;
  };
}

/** The form in which expenses are claimed, or a claim is edited. */
export class ClaimAction extends StateFusion(FeatureModel<ClaimActionState>) {
  protected state: ClaimActionState = { expel: { expenseSummary: null }, digest: {} };
  readonly actionable = new FormStateMachine({
    ...EXPENSE_FORM_PATHS,
    context: this,
    purpose: 'expenses',
    postCompile: () => this.fillIn(),
  });

  constructor(
    bus: EventBus,
    private readonly lists: ExpenseLists,
  ) {
    super(bus);
  }

  /** Says which claim the form is about. It has to be known before the form is opened. */
  bypass(claim: ExpenseClaim | null): void {
    this.update(({ expel }) => {
      expel.expenseSummary = castDraft(claim);
    });
  }

  initTakeAction(id: string | null = null, mode?: 'edit'): Promise<void> {
    return this.actionable.init({ id, type: 'expenses', mode });
  }

  takeAction(claim: ExpenseClaim | null): Promise<void> {
    return this.actionable.takeAction({
      id: claim?.id,
      custId: claim?.cust_id,
      success: (saved) => this.onActionTakenSuccess(claim, saved),
    });
  }

  /** Leaves nothing of one user to the next. The form sees to itself. */
  reset(): void {
    this.bypass(null);
  }

  /** The definition is the same for all claims. What was claimed also goes into fields that can't be changed. */
  private fillIn(): void {
    const values = Object.entries(this.state.expel.expenseSummary?.form_elements ?? {});
    for (const [fieldId, value] of values) this.actionable.autoSave(fieldId, value, { override: true });
  }

  private onActionTakenSuccess(saved: ExpenseClaim | null, { wasLeft }: Saved): void {
    this.lists.refreshClaims();
    // The history can lead back to the form, which would be filled with the claim as it was before.
    if (this.state.expel.expenseSummary === saved) this.bypass(null);
    if (!wasLeft) this.bus.trigger(events.ui.route, '/expenses/index', true);
  }
}
