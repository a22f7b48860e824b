import type { EventBus } from '../../context/bus';
import { CustomersList } from './customers_list';
import { OutstandingSummary } from './outstanding_summary';

/** What customers owe: cards with the amounts, and the customers behind them. */
export class OutstandingMgmt {
  readonly cards: OutstandingSummary;
  readonly customersList: CustomersList;

  constructor(bus: EventBus) {
    this.cards = new OutstandingSummary(bus);
    this.customersList = new CustomersList(bus);
  }

  getState() {
    return { details: this.cards.getState(), list: this.customersList.getState() };
  }
}
