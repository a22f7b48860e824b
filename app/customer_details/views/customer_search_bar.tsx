import { SlidersHorizontal } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useCallback, useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useCloseOnBack } from '../../lib/back_button';
import { filterOpts } from '../../lib/values';
import { BarIcon } from '../../lib/views/bar_icon';
import { SearchTitle } from '../../lib/views/search_title';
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
  const { box, panelIsOpen, togglePanel } = useSearch(searchTerm);
  const opener = useRef<HTMLElement>(null);
  /** The keyboard doesn't stay behind in a panel that has closed. */
  const closePanel = useSteady(() => {
    togglePanel();
    opener.current?.focus();
  });
  useCloseOnBack(panelIsOpen, closePanel);
  const isFiltered = Object.keys(filterOpts(searchOptions.filters)).length > 0;
  return (
    <>
      <SearchTitle title={title} {...box} />
      <BarIcon
        label={isFiltered ? 'Search options, filters are set' : 'Search options'}
        icon={SlidersHorizontal}
        aria-expanded={panelIsOpen}
        onClick={({ currentTarget }) => {
          opener.current = currentTarget;
          togglePanel();
        }}
      >
        {isFiltered && <span class="bar-mark" />}
      </BarIcon>
      <CustomerSearchOptions
        masterStore={masterStore}
        searchOptions={searchOptions}
        showSearchOptions={panelIsOpen}
        toggle={closePanel}
      />
    </>
  );
});

/** The search box, which is open while there is a term, or since the user has opened it, and the panel. */
function useSearch(searchTerm: string) {
  const [wasOpened, setOpened] = useState(false);
  const [panelIsOpen, setPanelOpen] = useState(false);

  const toggle = useSteady(() => {
    setOpened(!wasOpened);
    if (!wasOpened) setPanelOpen(false);
  });
  useEffect(() => {
    BUS.bind(events.customers.ui.toggle_search, toggle);
    return () => BUS.unbind(events.customers.ui.toggle_search, toggle);
  }, [toggle]);

  /** The options count from the next search on, so closing the panel searches. */
  const togglePanel = () => {
    if (panelIsOpen) BUS.trigger(events.customers.search, searchTerm);
    setPanelOpen(!panelIsOpen);
  };

  const box = {
    searchTerm,
    isOpen: wasOpened || Boolean(searchTerm),
    focused: wasOpened,
    open: toggle,
    close() {
      setOpened(false);
      BUS.trigger(events.customers.clear);
    },
    search(term: string) {
      setOpened(true);
      setPanelOpen(false);
      if (term) BUS.trigger(events.customers.search, term);
      else BUS.trigger(events.customers.clear);
    },
  };
  return { box, panelIsOpen, togglePanel };
}

/** One function for all drawings, which does what the latest drawing's does. */
function useSteady(action: () => void): () => void {
  const latest = useRef(action);
  latest.current = action;
  return useCallback(() => latest.current(), []);
}
