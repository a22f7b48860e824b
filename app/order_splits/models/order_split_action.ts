/*
 * Opens the split form for a customer and outlet and later submits it for the same pair. `init`
 * stores the request as the form's subject, and `takeAction` reads it back from there, so `init`
 * has to come first. Both a form that fails to open and an accepted split lead to the index.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { SplitRequest } from '../../context/events/order_splits';
import { FeatureModel } from '../../context/feature_model';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { leadToList } from '../../mixins/lead_to_list';
import { router } from '../../routes';
import { OrderSplitForm } from './order_split_form';

/** The form is about what is split. */
export type OrderSplitActionState = WithForms<SplitRequest>;

const INDEX = '/order_splits/index';

/** Opens the form for one customer and outlet, and submits it. */
export class OrderSplitAction extends StateFusion(FeatureModel<OrderSplitActionState>) {
  protected state: OrderSplitActionState = { digest: {} };
  readonly form: OrderSplitForm;

  constructor(bus: EventBus) {
    super(bus);
    // `super` has to run first, since the form is given `this` as its context.
    this.form = new OrderSplitForm({
      path: '/vantro/order_splits_meta_form.php',
      submitPath: '/vantro/order_splits_submit.php',
      context: this,
      keeps: 'forVisit',
    });
  }

  async init(request: SplitRequest): Promise<void> {
    const { cust_id, lead_id } = request;
    await this.form.init({
      subject: request,
      id: cust_id,
      custId: cust_id,
      options: { cust_id, lead_id },
      // Without its form the page has nothing to show, so the user is taken back.
      failure: () => router.back(1, INDEX),
    });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.form;
    // No form has been opened, so there is no customer or outlet to submit for.
    if (!subject) return;
    await this.form.takeAction({
      data: { cust_id: subject.cust_id, lead_id: subject.lead_id },
      success: (saved) => leadToList(this.bus, saved, events.orderSplits.list, INDEX),
    });
  }
}
