import { ArrowLeft, Check, ChevronDown, X } from 'lucide-preact';
import { handleCollations } from '../../values';
import { BarIcon } from '../../views/bar_icon';
import { classes } from '../../views/classes';
import { Spinner } from '../../views/loader';
import { isUnset } from './lib';
import { type Entry, isSameEntry, useSearchList } from './search_list';
import './search_select.css';

export type { Entry } from './search_list';

interface Props<Option extends Entry> {
  label?: string;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
  entries: readonly NoInfer<Option>[];
  /** What is chosen: one entry at most, unless the choice is multiple. */
  chosen: readonly Option[];
  multiple?: boolean;
  /** Other entries are on their way, so the Enter key waits for them. */
  loading?: boolean;
  disabled?: boolean;
  /** Hears of a new choice: all that is chosen then. */
  onChoose: (chosen: readonly Option[]) => void;
  /** Hears of what is typed, where the server searches. Without it the entries are searched here. */
  onSearch?: (text: string) => void;
  /** Letters without which the server doesn't search. */
  minChar?: number;
  /** Hears of a text that counts by itself, since the list was left without a choice. Without it, it is dropped. */
  onFreeText?: (text: string) => void;
  onFocus?: () => void;
}

/**
 * A select with search, for forms and for any other page. While it is open it covers the screen, since a list that
 * pops up fights the phone's keyboard for room. The box that was tapped is the one that is typed in.
 */
export function SearchSelect<Option extends Entry>({
  entries,
  onSearch,
  minChar = 0,
  onFreeText,
  ...props
}: Props<Option>) {
  const { label, chosen, multiple = false, loading, disabled, onChoose, onFocus, ...aria } = props;
  const onPick = (entry: Option) => {
    const others = multiple ? chosen.filter((other) => !isSameEntry(other, entry)) : [];
    const isTakenBack = isUnset(entry.value) || (multiple && others.length < chosen.length);
    onChoose(isTakenBack ? others : [...others, entry]);
  };
  const list = useSearchList({ entries, multiple, loading, onSearch, onFreeText, onPick });
  const { input, isOpen, closeMenu, highlightedIndex, shown, text, search, dropText, pick, focusBox } = list;
  const { getLabelProps, getInputProps, getMenuProps, getItemProps } = list;
  const shownChoice = multiple ? '' : (chosen[0]?.label ?? '');
  const hasChoice = chosen.length > 0;
  const nothingFound = isOpen && !loading && shown.length === 0;
  const missing = minChar - String(handleCollations(text)).length;
  const close = () => {
    closeMenu();
    focusBox();
  };
  const clear = () => {
    dropText();
    onChoose([]);
    focusBox();
  };
  /** The keyboard goes on at the next chip. */
  const remove = (entry: Option) => {
    pick(entry);
    if (chosen.length === 1) focusBox();
  };

  return (
    <div
      class={classes('search-select', isOpen && 'open')}
      // A tap beside the entries goes no further than here: it only puts the keyboard away.
      tabIndex={isOpen ? -1 : undefined}
      onPointerDown={list.awaitTap}
      onFocusOut={({ currentTarget, relatedTarget }) => {
        if (isOpen && relatedTarget && !currentTarget.contains(relatedTarget as Node)) closeMenu();
      }}
    >
      {isOpen && <BarIcon label="Close" icon={ArrowLeft} onClick={close} />}
      {/* Otherwise the first chip would count as the box's control. */}
      <label {...getLabelProps()} class="box">
        {hasChoice && <span class="field-label">{label}</span>}
        <span class={multiple && hasChoice ? 'chips' : 'unwrapped'}>
          {multiple &&
            chosen.map((entry) => (
              <Chip
                key={entry.id ?? entry.value}
                text={entry.label}
                disabled={disabled}
                remove={() => remove(entry)}
              />
            ))}
          <input
            {...getInputProps({
              ...aria,
              'aria-label': label,
              ref: input,
              disabled,
              onChange: ({ currentTarget }) => search(currentTarget.value),
              onKeyDown: ({ key, currentTarget }) => {
                // The first letter replaces the chosen text.
                if (!isOpen) currentTarget.select();
                else if (key === 'Enter') pick(shown[highlightedIndex]);
              },
              onFocus: ({ currentTarget }) => {
                if (!isOpen) currentTarget.select();
                onFocus?.();
              },
            })}
            class="input"
            placeholder={hasChoice ? shownChoice : label}
            value={isOpen ? text : shownChoice}
          />
        </span>
        <BoxEnd loading={loading} clear={shownChoice && !disabled ? clear : undefined} />
      </label>
      {isOpen && multiple && (
        <button type="button" class="button search-done" onClick={close}>
          Done
        </button>
      )}
      <ul
        {...getMenuProps({ 'aria-label': 'Options' })}
        class={classes('options', (!isOpen || nothingFound) && 'hidden')}
      >
        {isOpen &&
          shown.map((entry, index) => {
            const isChosen = chosen.some((other) => isSameEntry(other, entry));
            const option = { item: entry, index, 'aria-selected': isChosen, onClick: () => pick(entry) };
            return (
              <li
                key={entry.id ?? entry.value}
                {...getItemProps(option)}
                class={classes('option', index === highlightedIndex && 'active')}
              >
                <OptionText {...entry} />
                {isChosen && <Check />}
              </li>
            );
          })}
      </ul>
      {nothingFound && (
        <p class="blank" role="status">
          {text && missing > 0
            ? `Type ${missing} more`
            : nothingMeans(text.trim(), Boolean(onSearch), Boolean(onFreeText))}
        </p>
      )}
    </div>
  );
}

/** What stands in the place of entries. */
function nothingMeans(text: string, isServerSearch: boolean, isFreeText: boolean): string {
  if (isServerSearch && !text) return 'Type a name to search.';
  return isFreeText ? `“${text}” is not in the list. It is taken as you typed it.` : 'No results found.';
}

const OptionText = ({ label, lines = [] }: Entry) => (
  <span>
    {label}
    {lines.map((line, place) => (
      <small key={place}>{line}</small>
    ))}
  </span>
);

interface ChipProps {
  text: string;
  disabled?: boolean;
  remove: () => void;
}

const Chip = ({ text, disabled, remove }: ChipProps) => (
  <button type="button" class="chip" aria-label={`Remove ${text}`} disabled={disabled} onClick={remove}>
    {text}
    <X />
  </button>
);

/** What stands at the right end of the box. */
function BoxEnd({ loading, clear }: { loading?: boolean; clear?: () => void }) {
  if (clear && !loading) {
    return (
      <button type="button" class="box-icon" aria-label="Clear" onClick={clear}>
        <X />
      </button>
    );
  }
  return <span class="box-icon">{loading ? <Spinner small /> : <ChevronDown />}</span>;
}
