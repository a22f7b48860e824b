import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import type { ExpenseApprovalRequest } from '../../context/events/expenses';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { EXPENSE_FORM_PATHS } from './claim_action';
import type { ExpenseLists } from './expense_lists';

export interface ApprovalActionState extends WithForms {
  /** The request to decide on. */
  data: ExpenseApprovalRequest | null;
}

const backToList = () => router.back(1, '/expenses/approval_list');

/** The form in which an employee's claim is decided on. */
export class ApprovalAction extends StateFusion(FeatureModel<ApprovalActionState>) {
  protected state: ApprovalActionState = { data: null, digest: {} };
  readonly actionable = new FormStateMachine({ ...EXPENSE_FORM_PATHS, context: this, noCache: true });

  constructor(
    bus: EventBus,
    private readonly lists: ExpenseLists,
  ) {
    super(bus);
  }

  init(request: ExpenseApprovalRequest): Promise<void> {
    this.keep(request);
    const { id } = request;
    const failure = () => {
      this.lists.expectNoNetwork();
      backToList();
    };
    return this.actionable.init({
      id,
      type: 'expense_approvals',
      options: { id },
      reopen: () => this.init(request),
      failure,
    });
  }

  async takeAction(): Promise<void> {
    const { data: request } = this.state;
    if (!request) return;
    await this.actionable.takeAction({
      id: request.id,
      accepted: () => this.lists.dropApproval(request),
      success: ({ wasLeft }) => {
        if (this.state.data === request) this.keep(null);
        if (!wasLeft) backToList();
      },
    });
  }

  private keep(request: ExpenseApprovalRequest | null): void {
    this.update((state) => {
      state.data = castDraft(request);
    });
  }
}
