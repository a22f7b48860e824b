import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { MasterLists } from '../master/master_lists';
import type { RouteOptions } from '../routes';
import type { OrderSplits } from './models/order_splits';
import { OrderSplitsForm } from './views/order_splits_form';
import { OrderSplitsScreen } from './views/order_splits_screen';
import { OrderSplitsSearch } from './views/order_splits_search';

interface Props extends SidebarSource {
  options: RouteOptions;
  orderSplits: ReturnType<OrderSplits['getState']>;
  masterStore: MasterLists;
  accountSummary?: { readonly expel?: { readonly loading?: boolean } };
}

export const OrderSplitsView = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { options, orderSplits, masterStore, accountSummary } = props;
  const { list, action } = orderSplits;
  if (options.action === 'form') {
    return [...components, <OrderSplitsForm key="form" state={action} masterStore={masterStore} />];
  }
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
      accountsLoading={accountSummary?.expel?.loading ?? false}
    />,
  ];
};
