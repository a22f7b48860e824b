/*
 * Shows a select and passes what the user does in two directions: the choice goes to the form's
 * handler, and typing or focus goes to the option requests. Their answers come back through the
 * element's options and loading flag. An effect then compares each new list with the present
 * value, and may clear or fill it through the same handler.
 */
import { useEffect, useRef } from 'preact/hooks';
import { choicesIn } from '../../forms/choices';
import type { SelectOption, WidgetProps } from '../types';
import { useChosenEntries } from './chosen_entries';
import { controlProps, Field } from './field';
import { isSame, isUnset } from './lib';
import { useOptionRequests } from './option_requests';
import { type Entry, SearchSelect } from './search_select';

const LOADING: readonly Entry[] = [{ label: 'Loading..', value: null }];
const NO_RESULTS: readonly Entry[] = [{ label: 'No Results', value: null }];
/**
 * One shared array, so that a field without options has the same list at every render and this
 * isn't taken for a new answer.
 */
const NO_OPTIONS: readonly SelectOption[] = [];

/** A select whose options the server finds, from the values of other fields or as the user types. */
export function AsyncCombo(props: WidgetProps) {
  const { element, dataChangeHandler } = props;
  const { id, label, options: kind, load_onchange: searchesTyped, disabled } = element.object;
  const { value, options = NO_OPTIONS, loading = false } = element.element;
  const multiple = kind === 'multi';
  const requests = useOptionRequests(props);
  const chosen = useChosenEntries(multiple ? choicesIn(value) : value, options);
  useSettledChoice(props);

  const choose = (entries: readonly Entry[]) => {
    // Several choices are reported as whole entries, a single one as its bare value. An empty
    // selection is null for both kinds.
    const choice = multiple && entries.length > 0 ? entries : (entries[0]?.value ?? null);
    dataChangeHandler(id, choice);
    requests.reloadFollower(choice);
  };
  return (
    <Field element={element} disabled={disabled}>
      <SearchSelect
        {...controlProps(element)}
        label={label}
        entries={loading ? LOADING : options.length > 0 ? options : NO_RESULTS}
        chosen={chosen}
        multiple={multiple}
        loading={loading || requests.isOutdated}
        disabled={disabled}
        onChoose={choose}
        onSearch={searchesTyped ? requests.search : undefined}
        onFocus={searchesTyped ? undefined : () => requests.load()}
      />
    </Field>
  );
}

/**
 * Follows the answers of a list that isn't searched by typing: a choice that the newest answer lacks is taken back,
 * and the only option there is gets chosen. Until an answer comes, a start value stays.
 */
function useSettledChoice({ element, dataChangeHandler }: WidgetProps): void {
  const { id, options: kind, load_onchange: searchesTyped, select_all: selectsAll, dirty } = element.object;
  const { value, options = NO_OPTIONS, loading } = element.element;
  // A list that the user has emptied stays empty, even if it has just one option.
  const wasEmptied = selectsAll && dirty;
  const seen = useRef(options);

  useEffect(() => {
    // Returns before the list is marked as seen, so an answer that arrives during loading still
    // counts as new afterwards.
    if (searchesTyped || loading) return;
    const isAnswer = options !== seen.current;
    seen.current = options;
    const [only] = options;
    if (isUnset(value)) {
      if (options.length === 1 && !isUnset(only?.value) && !wasEmptied)
        dataChangeHandler(id, kind === 'multi' ? options : only?.value);
      return;
    }
    // Of several choices, none is lost unless the answer is empty: "1,9" stays when only 1 is
    // found. A single 1 is lost when the answer holds just 2, and the next run, with the value
    // unset, chooses 2.
    const isLost = kind === 'multi' ? !only : !options.some((option) => isSame(option.value, value));
    if (isAnswer && isLost) dataChangeHandler(id, null);
  }, [id, kind, searchesTyped, value, options, loading, wasEmptied, dataChangeHandler]);
}
