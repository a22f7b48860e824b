import { event } from '../event';
import type { CustomerSummary, DetailPage, FieldEdit } from './arguments';

/** The customer that the activity is for, and what is to happen. */
export interface Activity extends CustomerSummary {
  /** "assign_to", "reschedule", "coupon_extend_request" or what the server gave the row. */
  readonly purpose: string;
  /** The page from which the form was opened. */
  readonly page?: string;
}

export const pdActivities = {
  cards: event('app::pdActivities::cards'),
  list: event('app::pdActivities::list'),
  listMore: event('app::pdActivities::listMore'),
  initTakeAction: event<[activity: Activity]>('app::pdActivities::initTakeAction'),
  autoSave: event<FieldEdit>('app::pdActivities::autoSave'),
  takeAction: event('app::pdActivities::takeAction'),
  flushCache: event('app::pdActivities::flushCache'),
  updateData: event('app::pdActivities::updateData'),
  detail: event('app::pdActivities::detail'),
  customer_details: event<DetailPage>('app::pdActivities::customer_details(cust_id|key|offset)'),
  updateSearchTerm: event<[term: string]>('app::pdActivities::updateSearchTerm'),
  questions: {
    addQuestion: event('app::pdActivities::questions::add'),
    removeQuestion: event('app::pdActivities::questions::remove'),
    mergeQuestion: event('app::pdActivities::mergeQuestion'),
  },
} as const;
