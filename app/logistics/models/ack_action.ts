import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import type { LogisticRequest } from '../../context/events/logistics';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { LOGISTICS_FORM, showList } from './form_of_list';

export interface AckActionState extends WithForms {
  /** The request whose material has arrived; null unless one is chosen, and once that is confirmed. */
  data: LogisticRequest | null;
}

const PURPOSE = 'acknowledge';

/** Confirms that material has arrived. Each request has a form of its own. */
export class AckAction extends StateFusion(FeatureModel<AckActionState>) {
  protected state: AckActionState = { digest: {}, data: null };
  readonly form = new FormStateMachine({ ...LOGISTICS_FORM, context: this });

  constructor(
    bus: EventBus,
    private readonly onAcknowledged: (request: LogisticRequest) => void,
  ) {
    super(bus);
  }

  init(request: LogisticRequest): Promise<void> {
    this.choose(request);
    return this.form.init({ id: request.id, type: PURPOSE, reopen: () => this.init(request) });
  }

  async takeAction(): Promise<void> {
    const { data } = this.state;
    if (!data) return;
    await this.form.takeAction({
      id: data.id,
      type: PURPOSE,
      success: (saved) => {
        if (this.state.data === data) this.choose(null);
        this.onAcknowledged(data);
        showList(this.bus)(saved);
      },
    });
  }

  private choose(request: LogisticRequest | null): void {
    this.update((state) => {
      state.data = castDraft(request);
    });
  }
}
