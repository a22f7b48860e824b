import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';

/** The form in which a stall is rated. It starts anew at each visit, and after each rating for the next stall. */
export class PellwickFeedback extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly form = new FormStateMachine({
    context: this,
    path: '/vantro/get_scorecard_rating_meta_form.php',
    submitPath: '/vantro/scorecard_rating_submit.php',
    keeps: 'forVisit',
  });

  init(): Promise<void> {
    return this.form.init({ id: null });
  }

  takeAction(): Promise<void> {
    return this.form.takeAction({
      success: ({ wasLeft }) => {
        if (!wasLeft) this.init();
      },
    });
  }
}
