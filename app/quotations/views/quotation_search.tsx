/*
 * Draws the search bar for the quotations from the `digest` part of the list's state. It keeps
 * nothing itself: a term, a refresh or a ticked filter goes out as an event on the bus. A null
 * `searchTerm` is shown as an empty text.
 */
import { RefreshCw } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { MenuCheck } from '../../lib/views/menu_check';
import { MenuItem, PopupMenu } from '../../lib/views/popup_menu';
import { SearchBar } from '../../lib/views/search_bar';
import type { QuotationListState } from '../models/quotation_list';

/**
 * The two filter events go out without the new value of their box; `includeCTOR` and `cancelled`
 * come back in as props.
 */
const { search, refresh, toggleCTOR, getCancelled } = events.quotations;

/** The bar's title, which turns into a search box, and the menu with the list's filters. */
export const QuotationSearch = ({ searchTerm, includeCTOR, cancelled }: QuotationListState['digest']) => (
  <SearchBar
    title="Quotations"
    searchTerm={searchTerm ?? ''}
    search={(term) => BUS.trigger(search, term)}
    moreActions={
      <PopupMenu>
        <MenuItem icon={RefreshCw} onClick={() => BUS.trigger(refresh)}>
          Refresh
        </MenuItem>
        <MenuCheck checked={includeCTOR} onChange={() => BUS.trigger(toggleCTOR)}>
          CTOR
        </MenuCheck>
        <MenuCheck checked={cancelled} onChange={() => BUS.trigger(getCancelled)}>
          Cancelled
        </MenuCheck>
      </PopupMenu>
    }
  />
);
