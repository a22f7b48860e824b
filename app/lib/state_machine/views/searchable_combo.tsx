import { choicesIn } from '../../forms/choices';
import type { WidgetProps } from '../types';
import { chosenEntries } from './chosen_entries';
import { searchableComboOptions, useLostChoice } from './combo_options';
import { controlProps, Field } from './field';
import { type OptionRecord, optionsFor } from './lib';
import { type Entry, SearchSelect } from './search_select';

/** A select over the app's master data or the form's own lists that is searched by typing. */
export function SearchableCombo(props: WidgetProps) {
  const { element, dataChangeHandler } = props;
  const records = searchableComboOptions(props);
  useLostChoice(props, records);
  return (
    <Field element={element} disabled={element.object.disabled}>
      <RecordSearch
        element={element}
        records={records}
        onChoose={(choice) => dataChangeHandler(element.object.id, choice)}
      />
    </Field>
  );
}

interface Props {
  element: WidgetProps['element'];
  records: readonly OptionRecord[];
  /** Gets the chosen id, the chosen entries of a multiple choice, or null after a clear. */
  onChoose: (choice: string | readonly Entry[] | null) => void;
}

/** The search control of a field that chooses among records. */
export function RecordSearch({ element, records, onChoose }: Props) {
  const { label, key, options, disabled } = element.object;
  const entries = optionsFor(records, key);
  const multiple = options === 'multi';
  const { value } = element.element;
  return (
    <SearchSelect
      {...controlProps(element)}
      label={label}
      entries={entries}
      chosen={chosenEntries(multiple ? choicesIn(value) : value, entries)}
      multiple={multiple}
      disabled={disabled}
      onChoose={(chosen) => onChoose(multiple && chosen.length > 0 ? chosen : (chosen[0]?.value ?? null))}
    />
  );
}
