import type { EventBus } from '../../context/bus';
import { OrderSplitAction } from './order_split_action';
import { OrderSplitList } from './order_split_list';

/** The customers whose products can go to their outlets, and the form that does it. */
export class OrderSplits {
  readonly orderSplitList: OrderSplitList;
  readonly orderSplitsAction: OrderSplitAction;

  constructor(bus: EventBus) {
    this.orderSplitList = new OrderSplitList(bus);
    this.orderSplitsAction = new OrderSplitAction(bus);
  }

  getState() {
    return { list: this.orderSplitList.getState(), action: this.orderSplitsAction.getState() };
  }
}
