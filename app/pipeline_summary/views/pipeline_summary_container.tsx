import { useEffect, useMemo } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { PipelineListSelection, PipelineTab } from '../../context/events/pipeline_summary';
import type { Dashboard } from '../../lib/card_customers/dashboard';
import { CardCustomersScreen, isBehindCard } from '../../lib/card_customers/views/card_customers_screen';
import { useBusEvent } from '../../lib/views/use_bus_event';
import type { RouteOptions } from '../../routes';
import type { PipelineSummary } from '../models/pipeline_summary';
import { addressOf } from '../tabs';
import { PipelineListHeader } from './pipeline_list_header';
import { TabViewContainer } from './tab_view_container';

const { pipelineSummary } = events;

const dashboardOf = (tab: PipelineTab): Dashboard<PipelineListSelection> => ({
  title: 'Pipeline Summary',
  page: 'pipeline_summary',
  baseRoute: addressOf(tab),
  eventRoot: pipelineSummary,
});

interface Props {
  state: ReturnType<PipelineSummary['getState']>;
  tab: PipelineTab;
  options: RouteOptions;
  accountsLoading: boolean;
}

/** The screen of the pipeline summary that the route asks for. */
export function PipelineSummaryContainer({ state, tab, options, accountsLoading }: Props) {
  const { details, counts, list } = state;
  const loadCounts = () => {
    BUS.trigger(pipelineSummary.flushCache);
    BUS.trigger(pipelineSummary.counts);
  };
  const loadCards = () => BUS.trigger(pipelineSummary.cards, tab);
  useEffect(loadCounts, []);
  // The phone's back button also leads from one tab to another.
  useEffect(loadCards, [tab]);
  useBusEvent(events.models.day_changed, () => {
    loadCounts();
    loadCards();
  });
  const dashboard = useMemo(() => dashboardOf(tab), [tab]);

  if (!isBehindCard(options)) return <TabViewContainer tab={tab} cards={details} counts={counts} />;
  return (
    <CardCustomersScreen
      dashboard={dashboard}
      list={list.expel}
      header={<PipelineListHeader tab={tab} title={list.expel.data?.title} />}
      options={options}
      accountsLoading={accountsLoading}
    />
  );
}
