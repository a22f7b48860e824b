import type { CardCustomer } from '../../context/events/pd_activities';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import type { Detail } from '../customers/detail_groups';

/** The customers behind a figure of a dashboard, and the history of one of them. */
export interface CardCustomersState<Card extends object = object> {
  /** What came from the server. */
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    customers: readonly CardCustomer[] | null;
    /** The card, or the part of one, that was tapped. Without it there is nothing to list. */
    data?: Card | null;
    /** The same where the card has no say in what can be done about its customers. */
    selectedCard?: Card | null;
    /** The customer whose history is shown. */
    selectedCustomer: CardCustomer | null;
    detail: Detail;
  };
  /** What the user put in. Most of these lists can't be searched. */
  readonly digest: { searchTerm: string };
}

export const NO_CARD: CardCustomersState<never> = {
  expel: {
    ...NOTHING_LISTED,
    customers: null,
    selectedCustomer: null,
    detail: { data: null, loading: false },
  },
  digest: { searchTerm: '' },
};
