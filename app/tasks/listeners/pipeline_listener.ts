/*
 * Connects the pipeline events to their model. Fetching, setting a filter and resetting it are
 * separate calls, and nothing here chains them.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Pipeline } from '../models/pipeline';

export function pipeline_listener(pipeline: Pipeline, bus: EventBus): void {
  const { fetch, setFilter, resetFilter } = events.tasks.pipeline;
  bus.bind(fetch, () => pipeline.fetch());
  bus.bind(setFilter, (filter) => pipeline.setFilter(filter));
  bus.bind(resetFilter, () => pipeline.resetFilter());
}
