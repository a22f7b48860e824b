import { event } from '../event';
import type { DetailPage, SummaryCard, WindowFilter } from './arguments';
import type { CardCustomer } from './pd_activities';

export type PipelineTab = 'independent' | 'hq' | 'partner';

export interface PipelineWindowFilter extends WindowFilter {
  /** The tab whose cards are asked for. */
  readonly purpose?: PipelineTab;
}

export interface PipelineCard extends SummaryCard {
  /** The bars of the card's chart. */
  readonly items: readonly PipelineBar[];
}

export interface PipelineBar {
  readonly id: string;
  readonly label: string;
  readonly value: string | number;
}

/** The customers of a card, or of one of its bars. */
export interface PipelineListSelection {
  readonly options: PipelineWindowFilter;
  readonly card: string;
  readonly bar?: string;
  readonly title: string;
}

export const pipelineSummary = {
  cards: event<[tab: PipelineTab]>('app::pipelineSummary::cards'),
  counts: event('app::pipelineSummary::counts'),
  updateCounts: event<[tab: PipelineTab, cards: readonly PipelineCard[]]>(
    'app::pipelineSummary::updateCounts',
  ),
  list: event('app::pipelineSummary::list'),
  listMore: event('app::pipelineSummary::listMore'),
  filter: event<[filter: PipelineWindowFilter]>('app::pipelineSummary::filter'),
  updateData: event<[selection: PipelineListSelection]>('app::pipelineSummary::updateData'),
  flushCache: event('app::pipelineSummary::flushCache'),
  detail: event<[customer: CardCustomer]>('app::pipelineSummary::detail'),
  customer_details: event<DetailPage>('app::pipelineSummary::customer_details(cust_id|key|offset)'),
} as const;
