import { useEffect, useRef } from 'preact/hooks';
import { loadedLater } from '../../lib/views/loaded_later';
import { FilterDialog } from './filter_dialog';
import type { FilterOption, FilterProps } from './grid_field';

const SearchSelect = loadedLater(() =>
  import('../../lib/state_machine/views/search_select').then((view) => view.SearchSelect),
);

interface Props extends FilterProps {
  /** Has the host look for options. Without it, those of the field are all there are. */
  loadOptions?: (text: string) => void;
}

/** Looks for rows with one of several options. */
export function SelectWrapper({ field, onFilterChanged, onPerformSearch, loadOptions }: Props) {
  const { label, filter_value, locals = [], optionsLoading } = field;
  const nameOf = useOptionNames(locals);
  const search = useRestingText(loadOptions);
  const held = (Array.isArray(filter_value) ? filter_value : []).map(Number);
  const apply = (ids: readonly number[]) => {
    onFilterChanged(ids);
    onPerformSearch();
  };
  return (
    <FilterDialog
      label={label}
      shown={held.length > 0 ? summary(held, nameOf) : undefined}
      initial={held}
      onApply={apply}
      onClear={() => apply([])}
    >
      {(ids, choose) => (
        <SearchSelect
          label={label}
          entries={locals.map(({ id }) => entry(id, nameOf(id)))}
          chosen={ids.map((id) => entry(id, nameOf(id)))}
          multiple
          loading={optionsLoading}
          onChoose={(chosen) => choose(chosen.map(({ value }) => Number(value)))}
          onSearch={search}
        />
      )}
    </FilterDialog>
  );
}

const entry = (id: number, label: string) => ({ label, value: String(id) });

function summary([first = 0, ...others]: readonly number[], nameOf: (id: number) => string): string {
  return others.length > 0 ? `${nameOf(first)} and ${others.length} others` : nameOf(first);
}

/** Tells the options' names, also of those that the host has replaced with others since. */
function useOptionNames(options: readonly FilterOption[]): (id: number) => string {
  const names = useRef(new Map<number, string>()).current;
  for (const { id, label, name } of options) names.set(id, label || name || '');
  return (id) => names.get(id) ?? '';
}

/** Milliseconds after the last letter. */
const REST = 300;

/** Passes a text on once nobody types any more. */
function useRestingText(pass: ((text: string) => void) | undefined) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (
    pass &&
    ((text: string) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => pass(text), REST);
    })
  );
}
