import { Order } from './order';
import type { OrderLineValue } from './order_records';
import type { UncheckedLineState } from './order_state';

/** An upgradation or a subscription: a line for installations that the customer has, with one unit for each. */
export class Upgradation extends Order {
  override setValue(line: Partial<OrderLineValue>): void {
    super.setValue(line);
    this.keep({ refServer: line.ref_server });
  }

  override getData(): OrderLineValue {
    return { ...super.getData(), hours: undefined, ref_server: this.values.refServer ?? undefined };
  }

  protected override isValid(state: UncheckedLineState): boolean {
    return super.isValid(state) && matchesInstallations(state);
  }
}

/** Whether there is one installation for each unit. */
export const matchesInstallations = ({ quantity, refServer }: UncheckedLineState): boolean =>
  Number.parseInt(String(quantity.value), 10) === refServer.length;
