import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { handleCollations } from '../app_defaults';
import './search_box.css';

interface Props {
  /** Names the box, for instance "Search customers". */
  label: string;
  /** The text as its owner keeps it. */
  searchTerm: string;
  /** Gets the text after each change, without the characters that the servers can't match. */
  onSearch: (term: string) => void;
  /** Shorter texts find nothing: the box says how much is missing. */
  minChar?: number;
  /** Puts the cursor into the box when it is first drawn. */
  focused?: boolean;
}

/** The text box of a search, for a bar. */
export function SearchBox({ label, searchTerm, onSearch, minChar = 5, focused = false }: Props) {
  const [typed, setTyped] = useTyped(searchTerm);
  const input = useRef<HTMLInputElement>(null);
  useLayoutEffect(() => {
    if (focused) input.current?.focus();
  }, [focused]);

  const change = (box: HTMLInputElement) => {
    const term = handleCollations(box.value);
    if (term !== box.value) box.value = term;
    setTyped(term);
    onSearch(term);
  };
  return (
    <label class="bar-search">
      <input
        ref={input}
        class="bar-search-input"
        aria-label={label}
        enterkeyhint="search"
        value={typed}
        onInput={({ currentTarget }) => change(currentTarget)}
      />
      {typed.length > 0 && typed.length < minChar && (
        <span class="bar-guide">Type {minChar - typed.length} more</span>
      )}
    </label>
  );
}

/** What is being typed, until the owner of the text gives another one. */
function useTyped(kept: string) {
  const [typed, setTyped] = useState(kept);
  const lastKept = useRef(kept);
  if (kept !== lastKept.current) {
    lastKept.current = kept;
    if (kept !== typed) setTyped(kept);
  }
  return [typed, setTyped] as const;
}
