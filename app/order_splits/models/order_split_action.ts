import { castDraft } from 'immer';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { SplitRequest } from '../../context/events/order_splits';
import { FeatureModel } from '../../context/feature_model';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { OrderSplitForm } from './order_split_form';

export interface OrderSplitActionState extends WithForms {
  /** What is split, once the form has been opened. */
  data: SplitRequest | null;
}

const INDEX = '/order_splits/index';

/** Opens the form for one customer and outlet, and submits it. */
export class OrderSplitAction extends StateFusion(FeatureModel<OrderSplitActionState>) {
  protected state: OrderSplitActionState = { data: null, digest: {} };
  readonly form: OrderSplitForm;

  constructor(bus: EventBus) {
    super(bus);
    this.form = new OrderSplitForm({
      path: '/vantro/order_splits_meta_form.php',
      submitPath: '/vantro/order_splits_submit.php',
      context: this,
      noCache: true,
    });
  }

  async init(request: SplitRequest): Promise<void> {
    this.keep(request);
    const { cust_id, lead_id } = request;
    await this.form.init({
      id: cust_id,
      custId: cust_id,
      options: { cust_id, lead_id },
      reopen: () => this.init(request),
      failure: () => router.back(1, INDEX),
    });
  }

  async takeAction(): Promise<void> {
    const { data } = this.state;
    if (!data) return;
    await this.form.takeAction({
      data: { cust_id: data.cust_id, lead_id: data.lead_id },
      success: ({ wasLeft }) => {
        // Whoever has gone on meanwhile may be looking at the list.
        if (wasLeft) this.bus.trigger(events.orderSplits.list);
        else this.bus.trigger(events.ui.route, INDEX, true);
      },
    });
  }

  private keep(request: SplitRequest | null): void {
    this.update((state) => {
      state.data = castDraft(request);
    });
  }
}
