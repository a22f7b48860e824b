/*
 * Draws a text box whose content goes to the host with each input, while the search waits for
 * Enter, for leaving the box or for the clear mark. A flag remembers whether something was typed
 * since the last search.
 */
import { useRef } from 'preact/hooks';
import { fieldText, useTypedInput } from '../../lib/state_machine/views/typed_input';
import { ClearMark } from './clear_mark';
import type { FilterProps } from './grid_field';

/** Looks for a text. The host searches once the user has pressed Enter or left the box. */
export function TextFilter({ field, onFilterChanged, onPerformSearch }: FilterProps) {
  const { label, filter_value } = field;
  const text = fieldText(filter_value);
  // A ref, because changing it needs no new drawing.
  const isSearchPending = useRef(false);
  const search = () => {
    isSearchPending.current = false;
    onPerformSearch();
  };
  const input = useTypedInput<HTMLInputElement>(text, (left) => {
    // An emptied box hands over null, which takes the filter back, before a pending search is run.
    if (!left) onFilterChanged(null);
    if (isSearchPending.current) search();
  });
  return (
    <div class="grid-filter">
      <input
        {...input}
        class="grid-filter-text"
        aria-label={`Filter ${label}`}
        enterkeyhint="search"
        autoComplete="off"
        onInput={({ currentTarget }) => {
          isSearchPending.current = true;
          onFilterChanged(currentTarget.value);
        }}
        onKeyDown={({ key, currentTarget }) => {
          if (key !== 'Enter' || !currentTarget.value) return;
          onFilterChanged(currentTarget.value);
          // Resets the flag too, so leaving the box after Enter doesn't search a second time.
          search();
        }}
      />
      {text && (
        <ClearMark
          label={label}
          onClick={() => {
            onFilterChanged(null);
            search();
          }}
        />
      )}
    </div>
  );
}
