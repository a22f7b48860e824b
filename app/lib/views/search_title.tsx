import { Search, SearchX } from 'lucide-preact';
import { BarTitle } from './bar';
import { BarIcon } from './bar_icon';
import { SearchBox } from './search_box';

interface Props {
  title?: string;
  searchTerm: string;
  minChar?: number;
  isOpen: boolean;
  /** Puts the cursor into the box when it opens. */
  focused: boolean;
  open: () => void;
  close: () => void;
  search: (term: string) => void;
}

/** A title, or the search box that it turns into, with the icon that opens or closes the box. */
export const SearchTitle = ({ title, isOpen, open, close, search, ...box }: Props) => (
  <>
    {isOpen ? title && <h1 class="spoken">{title}</h1> : <BarTitle onClick={open}>{title}</BarTitle>}
    {isOpen && <SearchBox label={title ? `Search ${title}` : 'Search'} onSearch={search} {...box} />}
    <BarIcon
      label={isOpen ? 'Close search' : 'Search'}
      icon={isOpen ? SearchX : Search}
      onClick={isOpen ? close : open}
    />
  </>
);
