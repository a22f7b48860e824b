import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PipelineTab } from '../../context/events/pipeline_summary';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { addressOf } from '../tabs';

interface Props {
  title: string | undefined;
  tab: PipelineTab;
}

/** The bar over the customers of a card. It leads back to the tab's cards, as they are by then. */
export function PipelineListHeader({ title, tab }: Props) {
  const showCards = () => {
    BUS.trigger(events.pipelineSummary.cards, tab);
    BUS.trigger(events.ui.route, addressOf(tab), true);
  };
  return (
    <Bar start={<BackIcon onClick={showCards} />}>
      <BarTitle>{title}</BarTitle>
    </Bar>
  );
}
