import { Search, SearchX } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { BarTitle } from './bar';
import { BarIcon } from './bar_icon';
import { SearchBox } from './search_box';

interface Props {
  title?: string;
  searchTerm: string;
  /** Gets the text after each change, and null when the box is closed. */
  search: (term: string | null) => void;
  minChar?: number;
  /** Shows the title at first even though there is a search text. */
  startsClosed?: boolean;
  /** Further buttons after the search icon. */
  moreActions?: ComponentChildren;
}

/** A title that turns into a search box. It stands in a bar. */
export function SearchBar({ title, searchTerm, search, minChar, startsClosed = false, moreActions }: Props) {
  const [mode, setMode] = useState<'title' | 'search' | 'opened'>(
    searchTerm && !startsClosed ? 'search' : 'title',
  );
  const open = () => setMode('opened');
  const close = () => {
    setMode('title');
    search(null);
  };

  if (mode === 'title') {
    return (
      <>
        <BarTitle onClick={open}>{title}</BarTitle>
        <BarIcon label="Search" icon={Search} onClick={open} />
        {moreActions}
      </>
    );
  }
  return (
    <>
      <SearchBox
        label={title ? `Search ${title}` : 'Search'}
        searchTerm={searchTerm}
        onSearch={search}
        minChar={minChar}
        focused={mode === 'opened'}
      />
      <BarIcon label="Close search" icon={SearchX} onClick={close} />
      {moreActions}
    </>
  );
}
