/*
 * Edits the product lines of a split and keeps the demand for a coordinator in step with them.
 * Each edit goes through `change`; after a line is changed or deleted, the coordinator's
 * validators are set anew.
 */
import type { SplitRequest } from '../../context/events/order_splits';
import type { Products } from '../../lib/forms/order_splits/products';
import { Required } from '../../lib/forms/validators';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { isEmpty } from '../../lib/values';

/**
 * The ids by which the form's elements are looked up.
 */
const PRODUCTS = 'order_split_product';
const COORDINATOR = 'regional_coordinator';

/** The form in which a customer's products go to an outlet. */
export class OrderSplitForm extends FormStateMachine<SplitRequest> {
  addOrder(): void {
    this.change<Products>(PRODUCTS, (products) => products.addOrder());
  }

  putOrder(...edit: Parameters<Products['putOrder']>): void {
    this.change<Products>(PRODUCTS, (products) => products.putOrder(...edit));
    // Has to follow the change, as it reads the lines as they now are.
    this.checkCoordinator();
  }

  deleteOrder(index: number): void {
    this.change<Products>(PRODUCTS, (products) => products.deleteOrder(index));
    this.checkCoordinator();
  }

  /** Whoever gets a product that needs training gets somebody who sees to it. */
  private checkCoordinator(): void {
    const products = this.getElement(PRODUCTS) as Products | null;
    const coordinator = this.getField(COORDINATOR);
    if (!coordinator) return;
    const isMissing = products?.needsTraining && isEmpty(coordinator.value);
    // Replaces the whole array, so a demand made by an earlier edit goes away once no line needs
    // training.
    coordinator.validators = isMissing ? [Required()] : [];
    this.publish();
  }
}
