import { event } from '../event';
import type { DetailPage } from './arguments';

export const pipelineSummary = {
  cards: event('app::pipelineSummary::cards'),
  counts: event('app::pipelineSummary::counts'),
  updateCounts: event('app::pipelineSummary::updateCounts'),
  list: event('app::pipelineSummary::list'),
  listMore: event('app::pipelineSummary::listMore'),
  filter: event('app::pipelineSummary::filter'),
  updateData: event('app::pipelineSummary::updateData'),
  flushCache: event('app::pipelineSummary::flushCache'),
  detail: event('app::pipelineSummary::detail'),
  customer_details: event<DetailPage>('app::pipelineSummary::customer_details(cust_id|key|offset)'),
} as const;
