/*
 * Draws a boolean field as a switch that is on while the stored value matches '1', and reports '1'
 * or '0' under the field's id.
 */
import type { WidgetProps } from '../types';
import { isSame } from './lib';

/** One box for yes or no. */
export function Check({ element, dataChangeHandler }: WidgetProps) {
  const { id, label } = element.object;
  return (
    <div class="field">
      <label class="choice whole">
        {label}
        <input
          type="checkbox"
          class="switch"
          checked={isSame(element.element.value, '1')}
          onChange={({ currentTarget }) => dataChangeHandler(id, currentTarget.checked ? '1' : '0')}
        />
      </label>
    </div>
  );
}
