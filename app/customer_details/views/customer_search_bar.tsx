import { Search, SearchX, SlidersHorizontal } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useCallback, useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useCloseOnBack } from '../../lib/back_button';
import { filterOpts } from '../../lib/values';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { SearchBox } from '../../lib/views/search_box';
import type { MasterLists } from '../../master/master_lists';
import type { SearchOptions } from '../models/customers_state';
import { CustomerSearchOptions } from './customer_search_options';

interface Props {
  title: string;
  searchTerm: string;
  searchOptions: SearchOptions;
  masterStore: MasterLists;
}

/** The title of the customer search, which turns into a search box, and the panel of search options under it. */
export const CustomerSearchBar = memo(({ title, searchTerm, searchOptions, masterStore }: Props) => {
  const { isOpen, open, close, type, panelIsOpen, togglePanel } = useSearch(searchTerm);
  const isFiltered = Object.keys(filterOpts(searchOptions.filters)).length > 0;
  return (
    <>
      {isOpen || searchTerm ? (
        <>
          <SearchBox
            label={`Search ${title.toLowerCase()}`}
            searchTerm={searchTerm}
            onSearch={type}
            focused={isOpen}
          />
          <BarIcon label="Close search" icon={SearchX} onClick={close} />
        </>
      ) : (
        <>
          <BarTitle onClick={open}>{title}</BarTitle>
          <BarIcon label="Search" icon={Search} onClick={open} />
        </>
      )}
      <BarIcon
        label={isFiltered ? 'Search options, filters are set' : 'Search options'}
        icon={SlidersHorizontal}
        aria-expanded={panelIsOpen}
        onClick={togglePanel}
      >
        {isFiltered && <span class="bar-mark" />}
      </BarIcon>
      <CustomerSearchOptions
        masterStore={masterStore}
        searchOptions={searchOptions}
        showSearchOptions={panelIsOpen}
        toggle={togglePanel}
      />
    </>
  );
});

/** Whether the search box is open although it is empty, and whether the panel is. */
function useSearch(searchTerm: string) {
  const [isOpen, setOpen] = useState(false);
  const [panelIsOpen, setPanelOpen] = useState(false);

  const open = useSteady(() => {
    setOpen(!isOpen);
    if (!isOpen) setPanelOpen(false);
  });
  useEffect(() => {
    BUS.bind(events.customers.ui.toggle_search, open);
    return () => BUS.unbind(events.customers.ui.toggle_search, open);
  }, [open]);

  /** The options count from the next search on, so closing the panel searches. */
  const togglePanel = useSteady(() => {
    if (panelIsOpen) BUS.trigger(events.customers.search, searchTerm);
    setPanelOpen(!panelIsOpen);
  });
  useCloseOnBack(panelIsOpen, togglePanel);

  const type = (term: string) => {
    setOpen(true);
    setPanelOpen(false);
    if (term) BUS.trigger(events.customers.search, term);
    else BUS.trigger(events.customers.clear);
  };
  const close = () => {
    setOpen(false);
    BUS.trigger(events.customers.clear);
  };
  return { isOpen, open, close, type, panelIsOpen, togglePanel };
}

/** One function for all drawings, which does what the latest drawing's does. */
function useSteady(action: () => void): () => void {
  const latest = useRef(action);
  latest.current = action;
  return useCallback(() => latest.current(), []);
}
