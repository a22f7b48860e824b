import type { EventBus } from '../../context/bus';
import type { LeavePurpose } from '../../context/events/olmp';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import type { LeaveList } from './leave_list';

interface Opened {
  readonly purpose: LeavePurpose;
  /** Of the leave, on-duty days or club request that the form is about; null for a new one. */
  readonly requestId: string | null;
}

export interface LeaveActionState extends WithForms {
  /** What the form is for; null once it was submitted. */
  opened: Opened | null;
}

/** The form in which days off are told, changed or decided on. */
export class LeaveAction extends StateFusion(FeatureModel<LeaveActionState>) {
  protected state: LeaveActionState = { opened: null, digest: {} };
  readonly actionable = new FormStateMachine({
    context: this,
    path: '/vantro/leave_request.php',
    submitPath: '/vantro/leave_dsl_submit.php',
    noCache: true,
  });

  constructor(
    bus: EventBus,
    private readonly lists: LeaveList,
  ) {
    super(bus);
  }

  init(purpose: LeavePurpose, requestId: string | null = null): Promise<void> {
    this.keep({ purpose, requestId });
    return this.actionable.init({
      id: requestId,
      type: purpose,
      options: { id: requestId },
      reopen: () => this.init(purpose, requestId),
    });
  }

  async takeAction(): Promise<void> {
    const { opened } = this.state;
    if (!opened) return;
    await this.actionable.takeAction({
      type: opened.purpose,
      id: opened.requestId,
      success: ({ wasLeft }) => {
        if (this.state.opened === opened) this.keep(null);
        // Whoever has gone on meanwhile may be looking at the list.
        if (wasLeft) this.lists.refresh();
        else router.back(1, '/leaves/leaves_list');
      },
    });
  }

  private keep(opened: Opened | null): void {
    this.update((state) => {
      state.opened = opened;
    });
  }
}
