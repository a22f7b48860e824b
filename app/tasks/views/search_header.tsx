import { Search, X } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useEffect, useLayoutEffect, useReducer, useRef, useState } from 'preact/hooks';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { classes } from '../../lib/views/classes';
import './search_header.css';
import '../../lib/views/search_box.css';

interface Props {
  /** The title, if there is one. */
  children: ComponentChildren;
  /** Without it the box keeps what is being typed. */
  searchText?: string;
  /** Gets the text after each change. */
  onSearch: (text: string) => void;
  /** Runs when the search is closed, also with an empty box. */
  clearSearch: () => void;
}

/** Milliseconds after which a closed panel is gone. */
const GONE = 500;

/** A bar whose search box slides in over it. */
export function SearchHeader({ children, searchText, onSearch, clearSearch }: Props) {
  const [panel, setPanel] = useState<'hidden' | 'open' | 'closing'>('hidden');
  const opener = useRef<HTMLButtonElement>(null);
  const [openings, countOpenings] = useReducer<number, void>((count) => count + 1, 0);
  useEffect(() => {
    if (panel !== 'closing') return;
    const gone = setTimeout(() => setPanel('hidden'), GONE);
    return () => clearTimeout(gone);
  }, [panel]);

  // Each opening begins anew, also while the last panel is still on its way out.
  const open = () => {
    countOpenings();
    setPanel('open');
  };
  const close = () => {
    setPanel('closing');
    clearSearch();
    opener.current?.focus();
  };
  return (
    <Bar start={<BackIcon />}>
      {children && (
        <BarTitle>
          <span class="caps">{children}</span>
        </BarTitle>
      )}
      <BarIcon ref={opener} label="Search" icon={Search} onClick={open} />
      {panel !== 'hidden' && (
        <div key={openings} class={classes('search-panel', panel)} inert={panel === 'closing'}>
          <BarIcon label="Close search" icon={X} onClick={close} />
          <SearchInput {...{ searchText, onSearch }} />
        </div>
      )}
    </Bar>
  );
}

function SearchInput({ searchText, onSearch }: Pick<Props, 'searchText' | 'onSearch'>) {
  const input = useRef<HTMLInputElement>(null);
  useLayoutEffect(() => input.current?.focus(), []);
  return (
    <label class="bar-search">
      <Search />
      <input
        ref={input}
        class="bar-search-input"
        aria-label="Search"
        placeholder="Search..."
        enterkeyhint="search"
        value={searchText}
        onInput={({ currentTarget }) => onSearch(currentTarget.value)}
      />
    </label>
  );
}
