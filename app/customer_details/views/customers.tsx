import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { CustomerResultList } from './customers_list';
import { CustomerScreen } from './customers_screen';

interface Props {
  routingOpts: RouteOptions;
  customers: CustomersState;
  masterStore: MasterLists;
  /** A customer's accounts are on their way. */
  accountsLoading: boolean;
}

/** The customers that were found, and over them the screen about one of them that the route asks for. */
export function CustomersScreen({ routingOpts, customers, masterStore, accountsLoading }: Props) {
  const { expel, digest } = customers;
  const isIndex = routingOpts.action === 'index';
  return (
    <>
      <CustomerResultList
        customers={expel.customers}
        loading={expel.loading}
        hasMore={expel.nextAvailable}
        searchTerm={digest.searchTerm}
        filters={digest.options.filters}
        hidden={!isIndex}
        sheetOpen={isIndex && routingOpts.subAction === 'showMore'}
        accountsLoading={accountsLoading}
      />
      {!isIndex && (
        <CustomerScreen routingOpts={routingOpts} customers={customers} masterStore={masterStore} />
      )}
    </>
  );
}
