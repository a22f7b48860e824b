import { useEffect, useState } from 'preact/hooks';
import type { FormElement, WidgetProps } from '../types';
import { ComboFor } from './combo_for';
import { Field } from './field';
import { listAt } from './lib';

/** A duration in minutes, chosen as hours and minutes. */
export function TimeSpent({ element, masterStore, dataChangeHandler }: WidgetProps) {
  const { id, label, key, disabled } = element.object;
  const { value } = element.element;
  const total = Number(value) || 0;
  const hours = Math.floor(total / 60);
  const minutes = total % 60;
  const [isTouched, setTouched] = useState(false);
  useEffect(() => dataChangeHandler(id, value), []);

  const report = (sum: number) => {
    setTouched(true);
    dataChangeHandler(id, sum ? String(sum) : null);
  };
  return (
    <Field element={isTouched ? element : untouched(element)}>
      <p class="caption">{label}:</p>
      <div class="side-by-side">
        <ComboFor
          options={listAt(masterStore, 'timeSpentHours.values')}
          selectedVal={hours || null}
          changeHandler={(choice) => report((Number(choice) || 0) * 60 + minutes)}
          placeholder="Hrs"
          id="hrs_dropdown"
          name={key}
          disabled={disabled}
        />
        <ComboFor
          options={listAt(masterStore, 'timeSpentMins.values')}
          selectedVal={minutes || null}
          changeHandler={(choice) => report(hours * 60 + (Number(choice) || 0))}
          placeholder="Mins"
          id="mins_dropdown"
          name={key}
          disabled={disabled}
        />
      </div>
    </Field>
  );
}

/** The report at the start isn't the user's, so it doesn't make an empty field a wrong one. */
const untouched = (element: FormElement): FormElement => ({
  ...element,
  object: { ...element.object, dirty: false },
});
