import { ChevronsRight } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PipelineBar, PipelineCard, PipelineWindowFilter } from '../../context/events/pipeline_summary';
import { BarChart } from '../../lib/charts/entry_charts';
import { Legend } from '../../lib/charts/legend';
import { recordsIn } from '../../lib/values';
import { addressOf } from '../tabs';

interface Props {
  card: PipelineCard;
  /** The window in force, and the tab. */
  filter: PipelineWindowFilter;
}

/** Behind such a figure is nobody. */
export const isZero = (figure: string | number): boolean => String(figure) === '0';

/** The parts of a card as a chart. Each part, and the whole, opens the list of its customers. */
export function BarCard({ card, filter }: Props) {
  const { id, summary, items } = card;
  const { purpose: tab = 'independent' } = filter;
  const entries = recordsIn<PipelineBar>(items).map(({ id: bar, label, value }) => ({
    bar,
    label,
    value: Number(value) || 0,
    text: String(value),
    inert: isZero(value),
  }));
  const list = (title: string, bar?: string) => {
    BUS.trigger(events.pipelineSummary.updateData, { options: filter, card: id, bar, title });
    BUS.trigger(events.ui.route, `${addressOf(tab)}/index`);
  };
  const listBar = ({ bar, label }: (typeof entries)[number]) => list(label, bar);
  // The whole of a tab is known by the tab.
  const title = summary === 'Total' ? tab : summary;
  return (
    <section class="card">
      <div class="card-head">
        <h2 class="card-title">{summary}</h2>
        <button type="button" class="more" onClick={() => list(title)}>
          All Customers <ChevronsRight />
        </button>
      </div>
      <div class="card-body">
        <BarChart title={summary} entries={entries} onSelect={listBar} />
        <Legend entries={entries} onSelect={listBar} />
      </div>
    </section>
  );
}
