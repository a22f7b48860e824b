/*
 * Chooses what the order splits feature adds to the page, going by `options.action`. The form
 * comes without the sidebar, the index with the sidebar, the count and the search.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { OrderSplitsForm } from './views/order_splits_form';
import { OrderSplitsScreen } from './views/order_splits_screen';
import { OrderSplitsSearch } from './views/order_splits_search';

export const OrderSplitsView: PageFunction<'orderSplits'> = (components, props) => {
  const { options, orderSplits, masterStore, accountSummary } = props;
  const { list, action } = orderSplits;
  if (options.action === 'form') {
    return [...components, <OrderSplitsForm key="form" state={action} masterStore={masterStore} />];
  }
  // Other actions get the components back as they came, so this function can be called for them
  // too.
  if (options.action !== 'index') return components;
  return [
    ...withSidebar(components, props, {
      count: list.expel.totalCount,
      showCount: true,
      actionlet: <OrderSplitsSearch {...list.digest} />,
    }),
    <OrderSplitsScreen
      key="order-splits"
      list={list.expel}
      subAction={options.subAction}
      accountsLoading={accountSummary?.expel.loading ?? false}
    />,
  ];
};
