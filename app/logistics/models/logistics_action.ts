import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { LOGISTICS_FORM, showList } from './form_of_list';

export interface LogisticsActionState extends WithForms {
  /** The app was closed before the user had sent the form. */
  wasInterrupted: boolean;
}

const REQUEST = { id: 'logistics', type: 'request' };

/** Asks for material. A form that was begun stays as it is until it has been sent. */
export class LogisticsAction extends StateFusion(FeatureModel<LogisticsActionState>) {
  readonly form = new FormStateMachine({ ...LOGISTICS_FORM, context: this });
  protected state: LogisticsActionState = { digest: {}, wasInterrupted: this.form.isHalfFilled(REQUEST) };

  init(): Promise<void> {
    return this.form.init(REQUEST);
  }

  takeAction(): Promise<void> {
    return this.form.takeAction({ type: REQUEST.type, success: showList(this.bus) });
  }
}
