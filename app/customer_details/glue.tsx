/*
 * Turns the customers' state into the parts of the page: a sidebar with the search bar, and the
 * screen with the customers. What was typed and filtered comes from `digest`, the number found
 * from `expel`.
 */
import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { MasterLists } from '../master/master_lists';
import type { RouteOptions } from '../routes';
import type { CustomersState } from './models/customers_state';
import { CustomerSearchBar } from './views/customer_search_bar';
import { CustomersScreen } from './views/customers_screen';

interface Props extends SidebarSource {
  options: RouteOptions;
  customers: CustomersState;
  masterStore: MasterLists;
  /**
   * Optional at every level; whatever is missing counts as not loading.
   */
  accountSummary?: { readonly expel?: { readonly loading?: boolean } };
}

export const CustomerView = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { options, customers, masterStore, accountSummary } = props;
  const { searchTerm, options: searchOptions } = customers.digest;
  // It needs a key because it is returned as part of an array.
  const screen = (
    <CustomersScreen
      key="customers"
      options={options}
      customers={customers}
      masterStore={masterStore}
      accountsLoading={accountSummary?.expel?.loading ?? false}
    />
  );
  // The sidebar is hidden for every action but 'index', while the screen is always included.
  return [
    ...withSidebar(components, props, {
      hidden: options.action !== 'index',
      showCount: true,
      count: customers.expel.totalCount,
      actionlet: (
        <CustomerSearchBar
          title="Customers"
          searchTerm={searchTerm}
          searchOptions={searchOptions}
          masterStore={masterStore}
        />
      ),
    }),
    screen,
  ];
};
