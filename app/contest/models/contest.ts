import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';

/** The form for contest entries. It starts anew at each visit, and after each entry for the next one. */
export class Contest extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly form = new FormStateMachine({
    context: this,
    path: '/vantro/contest_dsl.php',
    submitPath: '/vantro/contest_dsl_submit.php',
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
