/*
 * Draws a sliding panel of search choices from the options in its props and keeps none of those
 * choices itself. A change goes out as a bus event or through setFilter, and what is marked as
 * chosen is worked out again from the searchOptions of the next render. Apply carries no values:
 * it only calls the toggle it was given, as each choice has been sent by then.
 */
import { ArrowDownWideNarrow, ArrowUpNarrowWide, ChevronUp, ListX } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SearchType } from '../../lib/customers/customer_records';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { BarIcon } from '../../lib/views/bar_icon';
import { classes } from '../../lib/views/classes';
import { Slideable } from '../../lib/views/slideable';
import type { MasterEntry, MasterLists } from '../../master/master_lists';
import type { SearchOptions } from '../models/customers_state';
import { CustomerSearchFilters, setFilter } from './customer_search_filters';
import './customer_search.css';

interface Props {
  masterStore: MasterLists;
  searchOptions: SearchOptions;
  showSearchOptions: boolean;
  /** Closes the panel, and so has the customers searched by what is chosen in it. */
  toggle: () => void;
}

/** The panel under the bar that tells what is searched in, how it is sorted, and what else must be true. */
export const CustomerSearchOptions = memo((props: Props) => {
  const { masterStore, searchOptions, showSearchOptions, toggle } = props;
  const { searchType, filters } = searchOptions;
  const wasOpened = useRef(false);
  // Once true, this stays true for as long as the component is mounted. The contents are therefore
  // first built when the panel is first shown, and stay built while it is hidden. If they hung on
  // showSearchOptions alone, they would be gone in the very render that closes the panel, leaving
  // nothing to slide away.
  wasOpened.current ||= showSearchOptions;
  return (
    <div class="search-options">
      <Slideable visible={showSearchOptions}>
        {wasOpened.current && (
          <>
            <div class="filter">
              <SearchBy searchType={searchType} />
              <SortBy
                fields={masterStore.customerSearchSortOptions?.values}
                field={filters.sort_by}
                order={filters.sort_order}
              />
              <CustomerSearchFilters masterStore={masterStore} filters={filters} />
            </div>
            <Foot toggle={toggle} />
          </>
        )}
      </Slideable>
    </div>
  );
});

/**
 * The first of each pair is sent with the event and compared with the current type, the second is
 * the label. The radios stand in this order.
 */
const SEARCH_TYPES: readonly [SearchType, string][] = [
  ['customer_name', 'Name/ID'],
  ['customer_contact', 'Contacts'],
];

const SearchBy = memo(({ searchType }: { searchType: SearchType }) => (
  <fieldset class="field">
    <legend class="caption">Search By:</legend>
    <div class="choices">
      {SEARCH_TYPES.map(([type, name]) => (
        <label key={type} class="choice">
          <input
            type="radio"
            class="tick"
            name="search-type"
            value={type}
            checked={type === searchType}
            onChange={() => BUS.trigger(events.customers.with_search_type, type)}
          />
          {name}
        </label>
      ))}
    </div>
  </fieldset>
));

interface SortProps {
  fields?: readonly MasterEntry[];
  field: unknown;
  /** "asc", "desc" or nothing. */
  order: unknown;
}

const SortBy = memo(({ fields, field, order }: SortProps) => {
  const sortBy = (chosen: string) => {
    // A newly chosen field starts without a direction, so one picked for the former field is not
    // carried over. An empty choice skips this and only sets sort_by.
    if (chosen) setFilter('sort_order', null);
    setFilter('sort_by', chosen);
  };
  // The button sends 'asc' unless the order is already 'asc'. From no order the clicks thus give
  // asc, desc, asc and so on, and never lead back to none. Without a field there is nothing to
  // sort by, so it is disabled.
  return (
    <div class="filter-last">
      <ComboFor aria-label="Sort By:" options={fields} selectedVal={field} changeHandler={sortBy} />
      <BarIcon
        label={order ? `Sort order: ${order === 'asc' ? 'ascending' : 'descending'}` : 'Sort order'}
        icon={order === 'desc' ? ArrowDownWideNarrow : ArrowUpNarrowWide}
        class={classes('sort-order', Boolean(order) && 'chosen')}
        disabled={!field}
        onClick={() => setFilter('sort_order', order === 'asc' ? 'desc' : 'asc')}
      />
    </div>
  );
});

const Foot = memo(({ toggle }: Pick<Props, 'toggle'>) => (
  <div class="search-options-foot">
    <button
      type="button"
      class="button quiet"
      data-ga-category="customersearch"
      data-ga-action="clearfilters"
      onClick={() => BUS.trigger(events.customers.clear_filters)}
    >
      <ListX />
      Clear filters
    </button>
    <button type="button" class="button" onClick={toggle}>
      <ChevronUp />
      Apply
    </button>
  </div>
));
