import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { LOGISTICS_FORM, showList } from './form_of_list';

const REQUEST = 'request';

/** Asks for material. A form that was begun stays as it is until it has been sent. */
export class LogisticsAction extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly form = new FormStateMachine({ ...LOGISTICS_FORM, context: this });

  init(): Promise<void> {
    return this.form.init({ subject: REQUEST, id: null, type: REQUEST });
  }

  takeAction(): Promise<void> {
    return this.form.takeAction({ type: REQUEST, success: (saved) => showList(this.bus, saved) });
  }
}
