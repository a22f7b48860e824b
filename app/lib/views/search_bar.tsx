import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { SearchTitle } from './search_title';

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

  return (
    <>
      <SearchTitle
        title={title}
        searchTerm={searchTerm}
        minChar={minChar}
        isOpen={mode !== 'title'}
        focused={mode === 'opened'}
        open={open}
        close={close}
        search={search}
      />
      {moreActions}
    </>
  );
}
