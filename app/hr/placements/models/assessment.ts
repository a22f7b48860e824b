import { castDraft } from 'immer';
import { events } from '../../../context/events';
import type { Candidate } from '../../../context/events/placements';
import { FeatureModel } from '../../../context/feature_model';
import { FormStateMachine } from '../../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../../lib/state_machine/state_fusion';
import { router } from '../../../routes';
import type { ChosenDrive } from './campuses';

export interface AssessmentState extends WithForms {
  /** Whom the open form is about. */
  readonly selectedCandidate: Candidate | null;
}

/** Where a candidate stands: in which drive, and at which status. */
interface Standing extends ChosenDrive {
  readonly status: string | undefined;
}

const NOBODY: AssessmentState = { digest: {}, selectedCandidate: null };

/** The form in which the user tells what to think of a candidate. */
export class Assessment extends StateFusion(FeatureModel<AssessmentState>) {
  protected state = NOBODY;
  readonly form = new FormStateMachine({
    path: '/vantro/recruitment_dsl.php',
    submitPath: '/vantro/recruitment_dsl_submit.php',
    noCache: true,
    context: this,
  });
  /** Goes out with the form as it was when that was opened, whatever has been chosen since. */
  private subject = {};

  init(purpose: string, candidate: Candidate, standing: Standing): Promise<void> {
    const { id } = candidate;
    this.subject = { id, ...standing };
    this.select(candidate);
    return this.form.init({
      id,
      type: purpose,
      options: { id, ...standing },
      reopen: () => this.init(purpose, candidate, standing),
    });
  }

  takeAction(): Promise<void> {
    const { subject } = this;
    return this.form.takeAction({
      data: subject,
      success: ({ wasLeft }) => {
        if (this.subject === subject) this.select(null);
        // The list is loaded whenever it is shown, but it may be in sight already.
        if (wasLeft) this.bus.trigger(events.hr.placements.list);
        else router.back(1, '/hr/placements');
      },
    });
  }

  private select(candidate: Candidate | null): void {
    this.update((state) => {
      state.selectedCandidate = castDraft(candidate);
    });
  }
}
