import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { MonthOfYear } from '../../context/events/arguments';
import type { ExpenseClaim } from '../../context/events/expenses';
import { FeatureModel } from '../../context/feature_model';
import { userBus } from '../../context/present_user';
import { parseDate } from '../../lib/dates';
import type { FormOptions } from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';
import { ClaimRules, startOf } from './claim_rules';
import type { ExpenseLists } from './expense_lists';

/** Where the server describes the forms about expenses, and where it takes them. */
export const EXPENSE_FORM_PATHS = {
  path: '/vantro/expense_meta_form.php',
  submitPath: '/vantro/submit_expenses.php',
} satisfies Partial<FormOptions>;

/** The claim that is edited; none while a new one is made. */
interface ClaimInHand {
  readonly claim: ExpenseClaim | null;
}

export type ClaimActionState = WithForms<ClaimInHand>;

/** The form in which expenses are claimed, or a claim is edited. */
export class ClaimAction extends StateFusion(FeatureModel<ClaimActionState>) {
  protected state: ClaimActionState = { digest: {} };
  readonly actionable = new FormStateMachine<ClaimInHand>({
    ...EXPENSE_FORM_PATHS,
    context: this,
    purpose: 'expenses',
    rules: (form) => new ClaimRules(form, this.claim),
  });

  constructor(
    bus: EventBus,
    private readonly lists: ExpenseLists,
  ) {
    super(bus);
  }

  initTakeAction(claim: ExpenseClaim | null): Promise<void> {
    return this.actionable.init({
      subject: { claim },
      id: claim?.id ?? null,
      type: 'expenses',
      mode: claim ? 'edit' : undefined,
      isOnServer: claim !== null,
    });
  }

  takeAction(): Promise<void> {
    const { claim } = this;
    const month = this.monthAhead(claim);
    return this.actionable.takeAction({
      id: claim?.id,
      custId: claim?.cust_id,
      // Whoever has sent it may have signed out and in again, and have listed it before.
      accepted: () => userBus().trigger(events.expenses.saved, claim),
      success: (saved) => this.onActionTakenSuccess(month, saved),
    });
  }

  /** Lets go of a saved claim that was opened as it was before, and whose form has waited for the answer. */
  dropEarlier(saved: ExpenseClaim | null): void {
    if (saved && saved.id === this.claim?.id && this.actionable.fields.length === 0) this.actionable.close();
  }

  private get claim(): ExpenseClaim | null {
    return this.actionable.subject?.claim ?? null;
  }

  /** The month in which the claim stands once it is saved, if that is another than before. */
  private monthAhead(claim: ExpenseClaim | null): MonthOfYear | undefined {
    const start = parseDate(startOf(this.actionable) || null);
    if (!start.isValid() || start.isSame(parseDate(claim?.start_datetime ?? null), 'month')) return undefined;
    return { month: String(start.month() + 1), year: start.year() };
  }

  private onActionTakenSuccess(month: MonthOfYear | undefined, { wasLeft }: Saved): void {
    // Whoever has gone on meanwhile may be looking at another month.
    if (wasLeft) return;
    if (month) this.lists.updateFilter(month, true);
    else this.lists.list();
    this.bus.trigger(events.ui.route, '/expenses/index', true);
  }
}
