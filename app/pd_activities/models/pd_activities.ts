import type { EventBus } from '../../context/bus';
import { CustomersList } from './customers_list';
import { PDAction } from './pd_action';
import { PDCardView } from './pd_card_view';

/** What waits when products are delivered: cards with figures, the customers behind them, and the form for each. */
export class PDActivities {
  readonly cards: PDCardView;
  readonly customersList: CustomersList;
  readonly action: PDAction;

  constructor(bus: EventBus) {
    this.cards = new PDCardView(bus);
    this.customersList = new CustomersList(bus);
    this.action = new PDAction(bus);
  }

  getState() {
    return {
      details: this.cards.getState(),
      list: this.customersList.getState(),
      form: this.action.getState(),
    };
  }
}
