import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { AckForm, RequestForm } from './views/logistic_forms';
import { LogisticsListView } from './views/logistics_list_view';
import { LogisticsTitleBar } from './views/logistics_title_bar';

export const LogisticsView: PageFunction<'logistics'> = (components, props) => {
  const { options, logistics, masterStore } = props;
  const { list, action, ack } = logistics;
  switch (options.action) {
    case 'index':
      return [
        ...withSidebar(components, props, {
          count: list.expel.totalCount,
          showCount: true,
          actionlet: <LogisticsTitleBar />,
        }),
        <LogisticsListView key="logistics" list={list.expel} subAction={options.subAction} />,
      ];
    case 'form':
      return [
        ...withSidebar(components, props, { hidden: true }),
        <RequestForm key="form" state={action} masterStore={masterStore} />,
      ];
    case 'ack':
      return [
        ...withSidebar(components, props, { hidden: true }),
        <AckForm key="ack" state={ack} masterStore={masterStore} />,
      ];
    default:
      return components;
  }
};
