import { event } from '../event';
import type { DetailPage, SummaryCard } from './arguments';
import type { CardCustomer } from './pd_activities';

export type PipelineTab = 'independent' | 'hq' | 'partner';

/** The days whose figures the cards show. */
export interface PipelineWindowFilter {
  /** "today", "mtd" for the month to date, or "range". */
  readonly window: string;
  /** The tab whose cards are asked for. */
  readonly purpose?: PipelineTab;
  /** The first and the last day of a range. */
  readonly from_date?: string | null;
  readonly to_date?: string | null;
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
