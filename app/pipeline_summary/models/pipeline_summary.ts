import type { EventBus } from '../../context/bus';
import { Counts } from './counts';
import { CustomersList } from './customers_list';
import { PSCards } from './ps_cards';

/** How far prospects have come: a count for each tab, the cards of one, and the customers behind them. */
export class PipelineSummary {
  readonly cards: PSCards;
  readonly counts: Counts;
  readonly customersList: CustomersList;

  constructor(bus: EventBus) {
    this.cards = new PSCards(bus);
    this.counts = new Counts(bus);
    this.customersList = new CustomersList(bus);
  }

  getState() {
    return {
      details: this.cards.getState(),
      counts: this.counts.getState(),
      list: this.customersList.getState(),
    };
  }
}
