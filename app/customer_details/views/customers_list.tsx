import { MapPin, Search } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { MoreActions } from '../../lib/customers/views/more_actions';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { filterOpts } from '../../lib/values';
import { classes } from '../../lib/views/classes';
import { EmptyState } from '../../lib/views/empty_state';
import { FloatingButton } from '../../lib/views/floating_button';
import { RowList } from '../../lib/views/row_list';
import { type CustomersState, type SearchOptions, SHORTEST_TERM } from '../models/customers_state';
import { CustomerResultRow } from './customers_row';

interface Props {
  list: CustomersState['expel'];
  searchTerm: string;
  filters: SearchOptions['filters'];
  /** The user looks at a customer or a form. Rows and place in the list wait for the way back. */
  hidden: boolean;
  /** That of the route, while the list is shown. */
  subAction: string | undefined;
  accountsLoading: boolean;
}

/** The customers that the search found, with the sheet over them. */
export const CustomerResultList = memo((props: Props) => {
  const { list, hidden, subAction, accountsLoading } = props;
  const { customers, awaited } = list;
  const showOnMap = () => {
    BUS.trigger(events.listOnMaps.withList, customers);
    BUS.trigger(events.ui.route, '/maps/customers');
  };
  const isEmpty = customers.length === 0;
  return (
    <main class={classes('page fill', hidden && 'hidden')} {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={isEmpty && awaited ? null : customers}
        nextPage={events.customers.pagination.next}
        reload={events.customers.refresh}
        shown={!hidden}
        empty={<NothingFound {...props} />}
        sheet={{
          route: '/customers/index',
          subAction,
          draw: (customer, close) => (
            <MoreActions
              data={customer}
              closeHandler={close}
              indexRoute="customers/index"
              page="customer_search"
              accountsLoading={accountsLoading}
            />
          ),
        }}
      >
        {(customer, open) => (
          <CustomerResultRow key={customer.cust_id} item={customer} showMoreHandler={open} />
        )}
      </RowList>
      {!isEmpty && <FloatingButton label="Show on map" icon={MapPin} onClick={showOnMap} />}
    </main>
  );
});

/** Without a term a tap on it opens the search box. */
function NothingFound({ searchTerm, filters }: Pick<Props, 'searchTerm' | 'filters'>) {
  const isFiltered = Object.keys(filterOpts(filters)).length > 0;
  const isSearched = searchTerm || isFiltered;
  // The search box says how many letters are missing.
  if (searchTerm && searchTerm.length < SHORTEST_TERM && !isFiltered) return null;
  const text = (
    <span class="caps">{isSearched ? 'No results found.' : 'Search/Click here to get Started.'}</span>
  );
  if (searchTerm) return <EmptyState icon={Search}>{text}</EmptyState>;
  return (
    <button
      type="button"
      class="blank"
      aria-live="polite"
      onClick={() => BUS.trigger(events.customers.ui.toggle_search)}
    >
      <Search />
      {text}
    </button>
  );
}
