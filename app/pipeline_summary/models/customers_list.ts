import type { PipelineListSelection } from '../../context/events/pipeline_summary';
import { CardCustomerList } from '../../lib/card_customers/card_customer_list';

/** The customers of a card, or of one of its bars. */
export class CustomersList extends CardCustomerList<PipelineListSelection>({ cache: true }) {
  override readonly searchPath = '/vantro/customer_search.php';

  /** What the selection lacks is asked for empty. */
  protected queryOf({ options, card, bar }: PipelineListSelection) {
    const { window, purpose, from_date, to_date } = options;
    return { window, purpose, from_date, to_date, card, bar };
  }
}
