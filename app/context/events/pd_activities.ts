import { event } from '../event';

export const pdActivities = {
  cards: event('app::pdActivities::cards'),
  list: event('app::pdActivities::list'),
  listMore: event('app::pdActivities::listMore'),
  initTakeAction: event('app::pdActivities::initTakeAction'),
  autoSave: event('app::pdActivities::autoSave'),
  takeAction: event('app::pdActivities::takeAction'),
  flushCache: event('app::pdActivities::flushCache'),
  updateData: event('app::pdActivities::updateData'),
  detail: event('app::pdActivities::detail'),
  customer_details: event('app::pdActivities::customer_details(cust_id|key|offset)'),
  updateSearchTerm: event('app::pdActivities::updateSearchTerm'),
  questions: {
    addQuestion: event('app::pdActivities::questions::add'),
    removeQuestion: event('app::pdActivities::questions::remove'),
    mergeQuestion: event('app::pdActivities::mergeQuestion'),
  },
} as const;
