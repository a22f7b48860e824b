import type { EventBus } from '../../../context/bus';
import { events } from '../../../context/events';
import type { Candidate, Standing } from '../../../context/events/placements';
import { FeatureModel } from '../../../context/feature_model';
import { FormStateMachine } from '../../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../../lib/state_machine/state_fusion';
import { router } from '../../../routes';

/** What the form is about, as it was when that was opened, whatever has been chosen since. */
interface Subject {
  readonly purpose: string;
  readonly candidate: Candidate;
  readonly standing: Standing;
}

export type AssessmentState = WithForms<Subject>;

/** The form in which the user tells what to think of a candidate. */
export class Assessment extends StateFusion(FeatureModel<AssessmentState>) {
  protected state: AssessmentState = { digest: {} };
  readonly form = new FormStateMachine<Subject>({
    path: '/vantro/recruitment_dsl.php',
    submitPath: '/vantro/recruitment_dsl_submit.php',
    keeps: 'forVisit',
    context: this,
  });

  constructor(
    bus: EventBus,
    private readonly onAssessed: (candidate: Candidate) => void,
  ) {
    super(bus);
  }

  init(purpose: string, candidate: Candidate, standing: Standing): Promise<void> {
    const { id } = candidate;
    const subject = { purpose, candidate, standing };
    return this.form.init({ subject, id, type: purpose, options: { id, ...standing } });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.form;
    if (!subject) return;
    await this.form.takeAction({
      data: { id: subject.candidate.id, ...subject.standing },
      success: ({ wasLeft }) => {
        this.onAssessed(subject.candidate);
        // The list is loaded whenever it is shown, but it may be in sight already.
        if (wasLeft) this.bus.trigger(events.hr.placements.list);
        else router.back(1, '/hr/placements');
      },
    });
  }
}
