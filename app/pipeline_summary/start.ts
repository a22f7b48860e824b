import type { EventBus } from '../context/bus';
import { PipelineSummaryListeners } from './listeners';
import { PipelineSummary } from './models/pipeline_summary';

export function start(bus: EventBus): PipelineSummary {
  const model = new PipelineSummary(bus);
  PipelineSummaryListeners(bus, model);
  return model;
}
