/*
 * Draws a form's value as a switch, or as "Yes" or "No" when the form is read-only; it keeps no
 * state, so a tap shows for good only once the form hands the new value back.
 */
import { PlainValue, type PluginProps } from './form_plugin';

/** A switch for true or false. */
export function ToggleBoolean({ element, config, dataChangeHandler }: PluginProps) {
  const { id, label, disabled } = element.object;
  const isOn = Boolean(element.element.value);
  if (config?.readonly) return <PlainValue label={label}>{isOn ? 'Yes' : 'No'}</PlainValue>;
  return (
    <div class="field">
      <label class="choice whole">
        {label}
        <input
          type="checkbox"
          class="switch"
          checked={isOn}
          disabled={disabled}
          onChange={({ currentTarget }) => dataChangeHandler(id, currentTarget.checked)}
        />
      </label>
    </div>
  );
}
