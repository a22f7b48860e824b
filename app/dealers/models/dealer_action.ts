import { castDraft } from 'immer';
import type { DealerCustomer } from '../../context/events/dealers';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { router } from '../../routes';
import { showLists } from './dealer_customers_list';

export interface DealerActionState extends WithForms {
  /** Whom the form was opened for. */
  details: DealerCustomer | null;
}

/** The form in which a dealer says what was done for a customer. */
export class DealerAction extends StateFusion(FeatureModel<DealerActionState>) {
  protected state: DealerActionState = { details: null, digest: {} };
  readonly form = new FormStateMachine({
    context: this,
    path: '/vantro/dealer_meta_form.php',
    submitPath: '/vantro/dealer_meta_form_submit.php',
    noCache: true,
  });

  /** The form is chosen by the row's id. What it is sent for is the row's purpose. */
  init(customer: DealerCustomer): Promise<void> {
    this.keep(customer);
    return this.form.init({
      type: customer.id,
      custId: customer.cust_id,
      reopen: () => this.init(customer),
      failure: () => router.back(1, '/dealers/index'),
    });
  }

  async takeAction(): Promise<void> {
    const { details } = this.state;
    if (!details) return;
    const { purpose, id, cust_id } = details;
    await this.form.takeAction({
      type: purpose,
      id,
      custId: cust_id,
      success: ({ wasLeft }) => showLists(this.bus, wasLeft),
    });
  }

  /** Lets go of the customer. The form sees to itself. */
  close(): void {
    this.keep(null);
  }

  private keep(customer: DealerCustomer | null): void {
    this.update((state) => {
      state.details = castDraft(customer);
    });
  }
}
