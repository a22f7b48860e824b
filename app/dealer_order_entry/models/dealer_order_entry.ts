import { FeatureModel } from '../../context/feature_model';
import { OrderForm } from '../../lib/forms/quotations/order_form';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { DealerOrderRules } from './dealer_order_rules';

/** The form in which a dealer orders. It starts anew at each visit, and after each order. */
export class DealerOrderEntry extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly actionable = new OrderForm({
    context: this,
    path: '/vantro/dealer_order_entry_meta_form.php',
    submitPath: '/vantro/partner_order_entry_submit.php',
    purpose: 'dealer',
    keeps: 'forVisit',
    rules: (form) => new DealerOrderRules(form),
  });

  init(): Promise<void> {
    return this.actionable.init({ id: null, failure: () => router.back() });
  }

  takeAction(): Promise<void> {
    return this.actionable.takeAction({
      // Named so that it may also be sent while another employee is impersonated.
      data: { role_switch_key: 'dealer_order_entry' },
      success: ({ wasLeft }) => {
        if (!wasLeft) this.init();
      },
    });
  }
}
