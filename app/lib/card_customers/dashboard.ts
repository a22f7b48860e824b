import type { EventName } from '../../context/bus';
import type { DetailPage } from '../../context/events/arguments';
import type { CardCustomer } from '../../context/events/pd_activities';

/** A page of cards with figures, behind which are lists of customers. */
export interface Dashboard<Card = never> {
  readonly title: string;
  /** The page's key, under which its taps are counted. */
  readonly page: 'pd_activities' | 'pipeline_summary' | 'outstanding_mgmt';
  /** The address of the cards. The list of a card stands at "/index" below it, and a customer's history at "/show". */
  readonly baseRoute: string;
  readonly eventRoot: DashboardEvents<Card>;
}

/** What the views behind its cards tell a dashboard. */
export interface DashboardEvents<Card = never> {
  readonly updateData: EventName<[card: Card]>;
  readonly list: EventName;
  readonly listMore: EventName;
  readonly flushCache: EventName;
  readonly detail: EventName<[customer: CardCustomer]>;
  readonly customer_details: EventName<DetailPage>;
  /** Only where lists can be searched. They are loaded by the first, empty search. */
  readonly updateSearchTerm?: EventName<[term: string]>;
}
