import type { EventBus } from '../../context/bus';
import { AckAction } from './ack_action';
import { LogisticList } from './logistic_list';
import { LogisticsAction } from './logistics_action';

/** The material that the user has asked for, the form that asks for more, and the one that confirms its arrival. */
export class Logistics {
  readonly list: LogisticList;
  readonly action: LogisticsAction;
  readonly ack: AckAction;

  constructor(bus: EventBus) {
    this.list = new LogisticList(bus);
    this.action = new LogisticsAction(bus);
    this.ack = new AckAction(bus, (request) => this.list.dropRow(request));
  }

  getState() {
    return {
      list: this.list.getState(),
      action: this.action.getState(),
      ack: this.ack.getState(),
    };
  }
}
