import { X } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PipelineFilter } from '../models/pipeline';
import type { TaskFilter } from '../models/records';
import './pipeline.css';

const { setFilter, fetch } = events.tasks.pipeline;

/** By what the pipeline is filtered. A tap on one ends it, and leaves the other. */
export function PipelineChips({ filter: { status, importance, sticky } }: { filter: PipelineFilter }) {
  if (!status && !importance && !sticky) return null;
  const withStatus = status ? { status: status.id } : {};
  const withoutStatus = importance ? { importance: importance.id } : sticky ? { sticky } : {};
  return (
    <div class="block pipeline-chips">
      {status && <Chip kind="Status" label={status.label} rest={withoutStatus} />}
      {importance && <Chip kind="Importance" label={importance.label} rest={withStatus} />}
      {sticky && <Chip kind="Task" label="Sticky" rest={withStatus} />}
    </div>
  );
}

interface ChipProps {
  kind: string;
  label: string;
  /** The filter without it. */
  rest: TaskFilter;
}

function Chip({ kind, label, rest }: ChipProps) {
  const close = () => {
    BUS.trigger(setFilter, rest);
    // The server has sent only what passed the filter.
    BUS.trigger(fetch);
  };
  return (
    <p>
      {kind}
      <button type="button" class="chip" aria-label={`${label}. Remove`} onClick={close}>
        {label}
        <X />
      </button>
    </p>
  );
}
