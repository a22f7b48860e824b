import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { CustomersState } from '../models/customers_state';
import { CustomerScreen } from './customer_screen';
import { CustomerResultList } from './customers_list';

interface Props {
  options: RouteOptions;
  customers: CustomersState;
  masterStore: MasterLists;
  /** A customer's accounts are on their way. */
  accountsLoading: boolean;
}

/** The customers that were found, and over them the screen about one of them that the route asks for. */
export function CustomersScreen({ options, customers, masterStore, accountsLoading }: Props) {
  const { expel, digest } = customers;
  const isIndex = options.action === 'index';
  return (
    <>
      <CustomerResultList
        list={expel}
        searchTerm={digest.searchTerm}
        filters={digest.options.filters}
        hidden={!isIndex}
        subAction={isIndex ? options.subAction : undefined}
        accountsLoading={accountsLoading}
      />
      {!isIndex && <CustomerScreen options={options} customers={customers} masterStore={masterStore} />}
    </>
  );
}
