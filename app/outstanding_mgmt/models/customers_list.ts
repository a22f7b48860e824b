/*
 * Fetches the customers behind the chosen card, whose id goes into the query.
 */
import type { OutstandingCard } from '../../context/events/outstanding_mgmt';
import { CardCustomerList } from '../../lib/card_customers/card_customer_list';

/** The customers behind a card. */
export class CustomersList extends CardCustomerList<OutstandingCard>({
  cardIn: 'selectedCard',
}) {
  override readonly searchPath = '/vantro/outstanding_mgmt.php';

  /**
   * For the card with the id 'all' this adds purpose=customer_list and id=all to the offset and
   * page size of the request.
   */
  protected queryOf({ id }: OutstandingCard) {
    return { purpose: 'customer_list', id };
  }
}
