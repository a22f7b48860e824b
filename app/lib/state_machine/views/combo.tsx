/*
 * Offers the filtered records of a select and reports the choice, with null for none. The same
 * records go to the check for a lost choice and to the control that is drawn, so both judge by one
 * list. Either control reports through one function, which saves a draft first where the field
 * asks for it.
 */
import type { WidgetProps } from '../types';
import { ComboFor } from './combo_for';
import { comboOptions, useLostChoice } from './combo_options';
import { controlProps, Field } from './field';
import { isSame, isUnset } from './lib';
import { RecordSearch } from './searchable_combo';

/** A select over the app's master data ("master") or the form's own lists ("local"). */
export function Combo(props: WidgetProps) {
  const { element, dataChangeHandler, localSave } = props;
  const { id, label, key, options, parent, load_on_search, saveLocal, disabled } = element.object;
  const records = comboOptions(props);
  useLostChoice(props, records);

  const report = (choice: unknown) => {
    const value = isUnset(choice) ? null : choice;
    if (saveLocal) localSave(id, value);
    dataChangeHandler(id, value);
  };
  // A field that follows a parent stays a plain drop-down even with load_on_search; 'multi' is
  // searched regardless.
  const isSearched = options === 'multi' || (load_on_search && !parent);
  return (
    <Field element={element} tip={tipOf(element)} disabled={disabled}>
      {isSearched ? (
        <RecordSearch element={element} records={records} onChoose={report} />
      ) : (
        <ComboFor
          {...controlProps(element)}
          options={records}
          selectedVal={element.element.value}
          changeHandler={report}
          placeholder={label}
          name={key}
          disabled={disabled}
        />
      )}
    </Field>
  );
}

/** The hint, which may show at certain values only. Selects that follow another field have none. */
function tipOf({ element, object }: WidgetProps['element']): string | undefined {
  const { parent, tip, show_tip_on_value: values } = object;
  // With the values ['6'] the hint shows at '6' and not at '5'; without such a list it shows at
  // any value.
  const shows = !parent && (!values || values.some((value) => isSame(value, element.value)));
  return shows ? tip : undefined;
}
