import type { DealerCustomer } from '../../context/events/dealers';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { showLists } from './dealer_customers_list';

/** The form is about the customer whom it was opened for. */
export type DealerActionState = WithForms<DealerCustomer>;

/** The form in which a dealer says what was done for a customer. */
export class DealerAction extends StateFusion(FeatureModel<DealerActionState>) {
  protected state: DealerActionState = { digest: {} };
  readonly form = new FormStateMachine<DealerCustomer>({
    context: this,
    path: '/vantro/dealer_meta_form.php',
    submitPath: '/vantro/dealer_meta_form_submit.php',
    keeps: 'forVisit',
  });

  /** The form is chosen by the row's id. What it is sent for is the row's purpose. */
  init(customer: DealerCustomer): Promise<void> {
    return this.form.init({
      subject: customer,
      type: customer.id,
      custId: customer.cust_id,
      failure: () => router.back(1, '/dealers/index'),
    });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.form;
    if (!subject) return;
    const { purpose, id, cust_id } = subject;
    await this.form.takeAction({
      type: purpose,
      id,
      custId: cust_id,
      success: (saved) => showLists(this.bus, saved),
    });
  }
}
