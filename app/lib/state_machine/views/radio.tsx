import type { FormElement, WidgetProps } from '../types';
import { Field } from './field';
import { isSame, listAt } from './lib';

/** One of several options, all in sight. */
export function Radio({ element, masterStore, local, dataChangeHandler }: WidgetProps) {
  const { id, type, lookup, disabled } = element.object;
  const options = listAt(type === 'local' ? local : masterStore, lookup);
  return (
    <Field element={element} tip={tipOf(element)} group>
      <div class="choices">
        {options.map((option) => (
          <label key={option.id} class="choice">
            <input
              type="radio"
              class="tick"
              name={id}
              value={option.id}
              checked={isSame(option.id, element.element.value)}
              disabled={disabled}
              onChange={() => dataChangeHandler(id, String(option.id))}
            />
            {option.name}
          </label>
        ))}
      </div>
    </Field>
  );
}

/** The hint for the chosen option, or the general one where that option has none of its own. */
function tipOf({ element, object: { tip, tip_mapper: tips } }: FormElement): string | undefined {
  return tips && (tips[String(element.value)] ?? tip);
}
