import { type LineProblem, missingInstallations } from './line_problems';
import { Order } from './order';
import type { OrderLineValue } from './order_records';
import type { UncheckedLineState } from './order_state';

/** An upgradation or a subscription: a line for installations that the customer has, with one unit for each. */
export class Upgradation extends Order {
  /** Of a quantity such as 2.5, the whole part says for how many installations it is. */
  protected override readonly isWhole = false;

  override setValue(line: Partial<OrderLineValue>): void {
    super.setValue(line);
    this.keep({ refServer: line.ref_server });
  }

  override getData(): OrderLineValue {
    return { ...super.getData(), hours: undefined, ref_server: this.values.refServer ?? undefined };
  }

  protected override missingFrom(state: UncheckedLineState): LineProblem[] {
    return [...super.missingFrom(state), ...missingInstallations(state)];
  }
}
