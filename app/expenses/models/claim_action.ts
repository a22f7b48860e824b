import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { MonthOfYear } from '../../context/events/arguments';
import type { ExpenseClaim } from '../../context/events/expenses';
import { FeatureModel } from '../../context/feature_model';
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

export interface ClaimActionState extends WithForms {
  expel: {
    /** The claim that is edited; null while a new one is made. */
    expenseSummary: ExpenseClaim | null;
  };
  /** The form is open for that claim, or for a new one. */
  isOpen: boolean;
}

/** The form in which expenses are claimed, or a claim is edited. */
export class ClaimAction extends StateFusion(FeatureModel<ClaimActionState>) {
  protected state: ClaimActionState = { expel: { expenseSummary: null }, isOpen: false, digest: {} };
  readonly actionable = new FormStateMachine({
    ...EXPENSE_FORM_PATHS,
    context: this,
    purpose: 'expenses',
    rules: (form) => new ClaimRules(form, this.state.expel.expenseSummary),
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
    this.update((state) => {
      state.isOpen = true;
    });
    const { expenseSummary: claim } = this.state.expel;
    const reopen = () => {
      this.bypass(claim);
      this.initTakeAction(id, mode);
    };
    return this.actionable.init({ id, type: 'expenses', mode, isOnServer: id !== null, reopen });
  }

  takeAction(claim: ExpenseClaim | null): Promise<void> {
    const month = this.monthAhead(claim);
    return this.actionable.takeAction({
      id: claim?.id,
      custId: claim?.cust_id,
      success: (saved) => this.onActionTakenSuccess(claim, month, saved),
    });
  }

  /** Has no claim in hand any more. The form sees to itself. */
  reset(): void {
    this.update((state) => {
      state.expel.expenseSummary = null;
      state.isOpen = false;
    });
  }

  /** The month in which the claim stands once it is saved, if that is another than before. */
  private monthAhead(claim: ExpenseClaim | null): MonthOfYear | undefined {
    const start = parseDate(startOf(this.actionable) || null);
    if (!start.isValid() || start.isSame(parseDate(claim?.start_datetime ?? null), 'month')) return undefined;
    return { month: String(start.month() + 1), year: start.year() };
  }

  private onActionTakenSuccess(
    saved: ExpenseClaim | null,
    month: MonthOfYear | undefined,
    { wasLeft }: Saved,
  ): void {
    // Whoever has gone on meanwhile may be looking at another month.
    if (month && !wasLeft) this.lists.updateFilter(month, true);
    else this.lists.refreshClaims();
    // The history can lead back to the form, which would be filled with the claim as it was before.
    if (this.state.expel.expenseSummary === saved) this.reset();
    if (!wasLeft) this.bus.trigger(events.ui.route, '/expenses/index', true);
  }
}
