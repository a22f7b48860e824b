/*
 * Ties the events of the pipeline summary to its cards, its counts and the list of customers, the
 * last through listeners shared with other lists.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { CardCustomerListeners } from '../lib/card_customers/card_customer_listeners';
import type { PipelineSummary } from './models/pipeline_summary';

const { pipelineSummary } = events;

export function PipelineSummaryListeners(
  bus: EventBus,
  { cards, counts, customersList }: PipelineSummary,
): void {
  bus.bind(pipelineSummary.cards, (tab) => cards.fetch(tab));
  bus.bind(pipelineSummary.filter, (filter) => cards.filter(filter));
  bus.bind(pipelineSummary.counts, () => counts.fetch());
  bus.bind(pipelineSummary.updateCounts, (tab, items) => counts.updateFrom(tab, items));
  // Both parts listen to the same event, so one flush reaches the cards and the counts together.
  for (const part of [cards, counts]) {
    bus.bind(pipelineSummary.flushCache, () => part._flushCache());
  }
  CardCustomerListeners(bus, pipelineSummary, customersList);
}
