import { castDraft } from 'immer';
import type { CardCustomer } from '../../context/events/pd_activities';
import { FeatureModel } from '../../context/feature_model';
import { Deferrable, type DeferrableOptions } from '../../mixins/deferrable';
import { GrowingList } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { CustomerDetailScrollable } from '../customers/customer_detail_scrollable';
import type { Query } from '../query_string';
import { recordsIn } from '../values';
import { type CardCustomersState, NO_CARD } from './card_customers_state';

interface Options extends Pick<DeferrableOptions, 'cache'> {
  /** Where the state holds the card. */
  cardIn?: 'data' | 'selectedCard';
}

/**
 * Lists the customers behind a card of a dashboard, and shows their histories. A dashboard says where it asks for
 * them, and what tells the card from others:
 *
 *     class CustomersList extends CardCustomerList<OutstandingCard>({ cardIn: 'selectedCard' }) {
 *       override readonly searchPath = '/vantro/outstanding_mgmt.php';
 *       protected queryOf({ id }: OutstandingCard) {
 *         return { purpose: 'customer_list', id };
 *       }
 *     }
 */
export function CardCustomerList<Card extends object>({ cache, cardIn = 'data' }: Options = {}) {
  const Requests = Deferrable(FeatureModel<CardCustomersState<Card>>, { cache });
  const Rows = GrowingList(Paginatable(Requests), 'customers');

  abstract class CardCustomers extends CustomerDetailScrollable(Rows) {
    protected state: CardCustomersState<Card> = NO_CARD;
    override readonly path = '/vantro/get_reminder_details.php';

    protected abstract queryOf(card: Card): Query;

    /** Chooses the card whose customers are listed next. Those of the last one are gone at once. */
    updateData(card: Card): void {
      this.dropRows(null);
      this.update(({ expel }) => {
        Object.assign(expel, { [cardIn]: card });
      });
    }

    /** Loads the first page. */
    async fetch(): Promise<void> {
      const card = this.state.expel[cardIn];
      if (!card) return;
      const question = this.queryOf(card);
      await this.loadRows(question, JSON.stringify(question));
    }

    show(customer: CardCustomer): Promise<void> {
      this.update(({ expel }) => {
        expel.selectedCustomer = castDraft(customer);
      });
      return this.loadDetail({ purpose: 'customer_history', id: customer.cust_id });
    }

    protected override parse(answer: { total_count?: number; customer_list?: unknown }): CardCustomer[] {
      this.totalCount = answer.total_count;
      return recordsIn(answer.customer_list);
    }
  }
  return CardCustomers;
}

export type CardCustomers<Card extends object> = InstanceType<ReturnType<typeof CardCustomerList<Card>>>;
