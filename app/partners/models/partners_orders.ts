import { castDraft } from 'immer';
import type { CustomerSummary } from '../../context/events/arguments';
import { FeatureModel } from '../../context/feature_model';
import { returnPath } from '../../lib/customers/return_path';
import { OrderForm } from '../../lib/forms/quotations/order_form';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { PartnerOrderRules } from './partner_order_rules';

export interface PartnersOrdersState extends WithForms {
  /** The customer who orders. */
  data: CustomerSummary | null;
}

/** The form in which an order is entered for a customer. */
export class PartnersOrders extends StateFusion(FeatureModel<PartnersOrdersState>) {
  protected state: PartnersOrdersState = { data: null, digest: {} };
  readonly actionable = new OrderForm({
    context: this,
    path: '/vantro/partner_order_entry_meta_form.php',
    submitPath: '/vantro/partner_order_entry_submit.php',
    noCache: true,
    rules: (form) => new PartnerOrderRules(form),
  });

  init(customer: CustomerSummary): Promise<void> {
    this.keep(customer);
    return this.actionable.init({
      custId: customer.cust_id,
      reopen: () => this.init(customer),
      failure: () => router.back(1, customer.wayBack?.origin),
    });
  }

  takeAction(custId: string, customer: CustomerSummary): Promise<void> {
    const { data } = this.state;
    return this.actionable.takeAction({
      custId,
      success: (saved) => {
        // The history can lead back here, where the order must not seem to be open still.
        if (this.state.data === data) this.close();
        const { goBack, replay } = returnPath(this.bus, customer, '/customers/index', saved);
        goBack();
        replay();
      },
    });
  }

  /** Lets go of the customer. The form sees to itself. */
  close(): void {
    this.keep(null);
  }

  private keep(customer: CustomerSummary | null): void {
    this.update((state) => {
      state.data = castDraft(customer);
    });
  }
}
