import type { ListedCustomer } from '../../lib/customers/customer_records';
import { event } from '../event';
import type { CustomerSummary, DetailPage, FieldEdit, OptionsRequest, SummaryCard } from './arguments';

/** The customer that an activity is about, and what is to happen. */
export interface Activity extends CustomerSummary {
  /** "assign_to", "reschedule", "coupon_extend_request", or what the server gave the row. */
  readonly purpose?: string | null;
  /** The page from which the customer was assigned. */
  readonly page?: string;
  /** The product, its stock-keeping unit and its version. */
  readonly pcode?: string | null;
  readonly pskew?: string | null;
  readonly pversion?: string | null;
}

/** A customer behind a card of a dashboard. */
export interface CardCustomer extends ListedCustomer, Activity {
  readonly id: string;
  readonly outstanding_amt?: string | number | null;
  readonly lead_status_text?: string | null;
  readonly prospect_status_text?: string | null;
  readonly installed_date?: string | null;
  readonly expired?: unknown;
  readonly message?: string | null;
}

export const pdActivities = {
  cards: event('app::pdActivities::cards'),
  list: event('app::pdActivities::list'),
  listMore: event('app::pdActivities::listMore'),
  initTakeAction: event<[activity: Activity]>('app::pdActivities::initTakeAction'),
  autoSave: event<FieldEdit>('app::pdActivities::autoSave'),
  takeAction: event('app::pdActivities::takeAction'),
  flushCache: event('app::pdActivities::flushCache'),
  updateData: event<[card: SummaryCard]>('app::pdActivities::updateData'),
  detail: event<[customer: CardCustomer]>('app::pdActivities::detail'),
  customer_details: event<DetailPage>('app::pdActivities::customer_details(cust_id|key|offset)'),
  updateSearchTerm: event<[term: string]>('app::pdActivities::updateSearchTerm'),
  questions: {
    addQuestion: event<[fieldId: string]>('app::pdActivities::questions::add'),
    removeQuestion: event<[fieldId: string, index: number]>('app::pdActivities::questions::remove'),
    mergeQuestion: event<
      [fieldId: string, index: number, texts: { question: string | null; answer: string | null }]
    >('app::pdActivities::mergeQuestion'),
  },
  asyncParams: event<OptionsRequest>('app::pdActivities::asyncParams'),
} as const;
