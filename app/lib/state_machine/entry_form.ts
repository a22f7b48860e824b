import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import type { FormOptions } from './form_options';
import { FormStateMachine } from './form_state_machine';
import { StateFusion, type WithForms } from './state_fusion';

/** Owns a form that starts anew at each visit, and after each entry for the next one. */
export class EntryForm extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly form: FormStateMachine;

  constructor(bus: EventBus, paths: Pick<FormOptions, 'path' | 'submitPath'>) {
    super(bus);
    this.form = new FormStateMachine({ ...paths, context: this, keeps: 'forVisit' });
  }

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
