/*
 * Loads an order form for a customer, applies the partner rules to it and leads back once the
 * order is saved. init comes first, as it gives the form its subject; takeAction is handed the
 * customer again and takes the way back from that one.
 */
import type { CustomerSummary } from '../../context/events/arguments';
import { FeatureModel } from '../../context/feature_model';
import { returnPath } from '../../lib/customers/return_path';
import { OrderForm } from '../../lib/forms/quotations/order_form';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { PartnerOrderRules } from './partner_order_rules';

/** The form is about the customer who orders. */
export type PartnersOrdersState = WithForms<CustomerSummary>;

/** The form in which an order is entered for a customer. */
export class PartnersOrders extends StateFusion(FeatureModel<PartnersOrdersState>) {
  protected state: PartnersOrdersState = { digest: {} };
  readonly actionable = new OrderForm<CustomerSummary>({
    context: this,
    path: '/vantro/partner_order_entry_meta_form.php',
    submitPath: '/vantro/partner_order_entry_submit.php',
    keeps: 'forVisit',
    rules: (form) => new PartnerOrderRules(form),
  });

  init(customer: CustomerSummary): Promise<void> {
    return this.actionable.init({
      subject: customer,
      id: null,
      custId: customer.cust_id,
      // A customer without a wayBack is allowed: the origin is then undefined.
      failure: () => router.back(1, customer.wayBack?.origin),
    });
  }

  takeAction(custId: string, customer: CustomerSummary): Promise<void> {
    return this.actionable.takeAction({
      custId,
      success: (saved) => {
        // returnPath only prepares the two steps. The route changes first and the opener's event
        // follows, so the opener is told after the user is on the way back.
        const { goBack, replay } = returnPath(this.bus, customer, '/customers/index', saved);
        goBack();
        replay();
      },
    });
  }
}
