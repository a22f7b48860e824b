/*
 * Opens the form for one approval request, sends the decision and keeps the list of waiting
 * requests in step. The request is the form's subject, and its id goes along both when the form is
 * fetched and when the decision is sent.
 */
import type { EventBus } from '../../context/bus';
import type { ExpenseApprovalRequest } from '../../context/events/expenses';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { EXPENSE_FORM_PATHS } from './claim_action';
import type { ExpenseLists } from './expense_lists';

/** The form is about the request to decide on. */
export type ApprovalActionState = WithForms<ExpenseApprovalRequest>;

const backToList = () => router.back(1, '/expenses/approval_list');

/** The form in which an employee's claim is decided on. */
export class ApprovalAction extends StateFusion(FeatureModel<ApprovalActionState>) {
  protected state: ApprovalActionState = { digest: {} };
  readonly actionable = new FormStateMachine<ExpenseApprovalRequest>({
    ...EXPENSE_FORM_PATHS,
    context: this,
    keeps: 'forVisit',
  });

  constructor(
    bus: EventBus,
    private readonly lists: ExpenseLists,
  ) {
    super(bus);
  }

  init(request: ExpenseApprovalRequest): Promise<void> {
    const { id } = request;
    // The list must be told before the way back, because it loads there and would alert about the
    // same missing network again.
    const failure = () => {
      this.lists.expectNoNetwork();
      backToList();
    };
    return this.actionable.init({
      subject: request,
      id,
      type: 'expense_approvals',
      options: { id },
      failure,
    });
  }

  async takeAction(): Promise<void> {
    const { subject: request } = this.actionable;
    if (!request) return;
    await this.actionable.takeAction({
      id: request.id,
      // Uses the request noted before sending, as the form may be about another one by now.
      accepted: () => this.lists.dropApproval(request),
      success: ({ wasLeft }) => {
        if (!wasLeft) backToList();
      },
    });
  }
}
