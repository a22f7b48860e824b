/*
 * Sets the summary of the pipeline beside the parts of the sidebar, which are told to hide on the
 * screens behind a card. The tab comes straight from the address.
 */
import type { PipelineTab } from '../context/events/pipeline_summary';
import { isBehindCard } from '../lib/card_customers/views/card_customers_screen';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { PipelineSummaryContainer } from './views/pipeline_summary_container';

export const PipelineSummaryViews: PageFunction<'pipelineSummary'> = (components, props) => {
  // The summary of accounts may be absent, and the accounts then count as not loading.
  const { options, pipelineSummary, accountSummary } = props;
  return [
    ...withSidebar(components, props, { title: 'Pipeline Summary', hidden: isBehindCard(options) }),
    <PipelineSummaryContainer
      key="pipeline-summary"
      state={pipelineSummary}
      // An address may name any other. The server then says what it has for it.
      tab={options.tab as PipelineTab}
      options={options}
      accountsLoading={accountSummary?.expel.loading ?? false}
    />,
  ];
};
