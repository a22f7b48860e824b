import { MapPin, Search } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { MoreActions } from '../../lib/customers/views/more_actions';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { filterOpts } from '../../lib/values';
import { classes } from '../../lib/views/classes';
import { EmptyState } from '../../lib/views/empty_state';
import { FloatingButton } from '../../lib/views/floating_button';
import { GrowingRows } from '../../lib/views/growing_rows';
import { useKeptPlace } from '../../lib/views/kept_place';
import { Loader } from '../../lib/views/loader';
import { RowBlocks } from '../../lib/views/row_blocks';
import { useRowSheet } from '../../lib/views/row_sheet';
import { SkeletonRows } from '../../lib/views/skeleton_rows';
import {
  type CustomerRow,
  type CustomersState,
  type SearchOptions,
  SHORTEST_TERM,
} from '../models/customers_state';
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

const idOf = ({ cust_id }: CustomerRow) => cust_id;

/** The customers that the search found, with the sheet over them. */
export const CustomerResultList = memo((props: Props) => {
  const { list, hidden } = props;
  const { customers, loading, awaited, failed } = list;
  const nextPage = events.customers.pagination.next;
  const reload = events.customers.refresh;
  const kept = useKeptPlace({ list, rows: customers, nextPage, reload });
  useLoadedList(list, !hidden);
  const listRoute = '/customers/index';
  const sheet = useRowSheet({ list, rows: customers, listRoute, subAction: props.subAction, keyOf: idOf });
  const showOnMap = () => {
    BUS.trigger(events.listOnMaps.withList, customers);
    BUS.trigger(events.ui.route, '/maps/customers');
  };
  const isEmpty = customers.length === 0;
  return (
    <>
      <main class={classes('page fill', hidden && 'hidden')} {...useMenuSwipe()}>
        <GrowingRows
          list={list}
          nextPage={nextPage}
          reload={reload}
          holder={kept.block}
          // An outdated list is on its way already.
          shown={!hidden && !list.outdated}
        >
          <Rows customers={kept.rows} showMoreHandler={sheet.open} />
          {isEmpty && !failed && (loading || awaited ? <SkeletonRows /> : <NothingFound {...props} />)}
        </GrowingRows>
        {!isEmpty && <FloatingButton label="Show on map" icon={MapPin} onClick={showOnMap} />}
        {loading && <Loader />}
      </main>
      <MoreActions
        data={sheet.row}
        closeHandler={sheet.close}
        indexRoute="customers/index"
        page="customer_search"
        accountsLoading={props.accountsLoading}
      />
    </>
  );
});

/** Has the list loaded again once the user comes to see it, after a customer was changed. */
function useLoadedList({ outdated }: Props['list'], shown: boolean): void {
  const isWanted = outdated && shown;
  useLayoutEffect(() => {
    if (isWanted) BUS.trigger(events.customers.refresh);
  }, [isWanted]);
}

interface RowsProps {
  customers: readonly CustomerRow[];
  showMoreHandler: (customer: CustomerRow) => void;
}

/** No letter that is typed into the search box draws them again. */
const Rows = memo(({ customers, showMoreHandler }: RowsProps) => (
  <RowBlocks rows={customers}>
    {(customer) => (
      <CustomerResultRow key={customer.cust_id} item={customer} showMoreHandler={showMoreHandler} />
    )}
  </RowBlocks>
));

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
