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
export const SearchTitle = ({ title, isOpen, open, close, search, ...box }: Props) =>
  isOpen ? (
    <>
      {title && <h1 class="spoken">{title}</h1>}
      <SearchBox label={title ? `Search ${title}` : 'Search'} onSearch={search} {...box} />
      <BarIcon label="Close search" icon={SearchX} onClick={close} />
    </>
  ) : (
    <>
      <BarTitle onClick={open}>{title}</BarTitle>
      <BarIcon label="Search" icon={Search} onClick={open} />
    </>
  );
