import type { SummaryCard } from '../../context/events/arguments';
import { searchDebounceInterval } from '../../lib/app_defaults';
import { CardCustomerList } from '../../lib/card_customers/card_customer_list';

const SHORTEST_TERM = 3;

/** The customers behind a card, as the search finds them. */
export class CustomersList extends CardCustomerList<SummaryCard>({ cache: true }) {
  override readonly searchPath = '/vantro/product_delivery_customers.php';
  private typing: ReturnType<typeof setTimeout> | undefined;

  /**
   * Searches once the typing pauses, or at once without a text. What is taken back to one or two letters before the
   * pause is searched as it stands then.
   */
  updateSearchTerm(term: string): void {
    this.update(({ digest }) => {
      digest.searchTerm = term;
    });
    if (term && term.length < SHORTEST_TERM) return;
    clearTimeout(this.typing);
    if (term) this.typing = setTimeout(() => this.fetch(), searchDebounceInterval);
    else this.fetch();
  }

  protected queryOf({ id }: SummaryCard) {
    return { purpose: id, search_text: this.state.digest.searchTerm };
  }
}
