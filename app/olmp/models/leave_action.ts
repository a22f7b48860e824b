import type { EventBus } from '../../context/bus';
import type { LeavePurpose } from '../../context/events/olmp';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import type { LeaveList } from './leave_list';

/** What the form is for. */
interface Subject {
  readonly purpose: LeavePurpose;
  /** Of the leave, on-duty days or club request that it is about; null for a new one. */
  readonly requestId: string | null;
}

export type LeaveActionState = WithForms<Subject>;

/** The form in which days off are told, changed or decided on. */
export class LeaveAction extends StateFusion(FeatureModel<LeaveActionState>) {
  protected state: LeaveActionState = { digest: {} };
  readonly actionable = new FormStateMachine<Subject>({
    context: this,
    path: '/vantro/leave_request.php',
    submitPath: '/vantro/leave_dsl_submit.php',
    keeps: 'forVisit',
  });

  constructor(
    bus: EventBus,
    private readonly lists: LeaveList,
  ) {
    super(bus);
  }

  init(purpose: LeavePurpose, requestId: string | null = null): Promise<void> {
    return this.actionable.init({
      subject: { purpose, requestId },
      id: requestId,
      type: purpose,
      options: { id: requestId },
    });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.actionable;
    if (!subject) return;
    await this.actionable.takeAction({
      type: subject.purpose,
      id: subject.requestId,
      success: ({ wasLeft }) => {
        // Whoever has gone on meanwhile may be looking at the list.
        if (wasLeft) this.lists.refresh();
        else router.back(1, '/leaves/leaves_list');
      },
    });
  }
}
