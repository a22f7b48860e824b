import type { EventBus } from '../../context/bus';
import type { LogisticRequest } from '../../context/events/logistics';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { LOGISTICS_FORM, showList } from './form_of_list';

const PURPOSE = 'acknowledge';

/** Confirms that the material of a request has arrived. Each request has a form of its own. */
export class AckAction extends StateFusion(FeatureModel<WithForms<LogisticRequest>>) {
  protected state: WithForms<LogisticRequest> = { digest: {} };
  readonly form = new FormStateMachine<LogisticRequest>({ ...LOGISTICS_FORM, context: this });

  constructor(
    bus: EventBus,
    private readonly onAcknowledged: (request: LogisticRequest) => void,
  ) {
    super(bus);
  }

  init(request: LogisticRequest): Promise<void> {
    return this.form.init({ subject: request, id: request.id, type: PURPOSE });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.form;
    if (!subject) return;
    await this.form.takeAction({
      id: subject.id,
      type: PURPOSE,
      success: (saved) => {
        this.onAcknowledged(subject);
        showList(this.bus, saved);
      },
    });
  }
}
