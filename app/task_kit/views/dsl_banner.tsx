import { Box, controlProps, Field } from '../../lib/state_machine/views/field';
import { fieldText, useReportedInput } from '../../lib/state_machine/views/typed_input';
import { PlainValue, type PluginProps } from './form_plugin';

/** A text of one line. A plain text is reported once the user has left it, one of any other type at each letter. */
export function DslBanner({ element, config, dataChangeHandler }: PluginProps) {
  const { id, type, label, disabled } = element.object;
  const value = fieldText(element.element.value);
  const isPlain = !type || type === 'text';
  const input = useReportedInput<HTMLInputElement>(
    value,
    isPlain ? ['leaving'] : ['typing', 'leaving'],
    (text) => dataChangeHandler(id, text || null),
  );
  if (config?.readonly) return <PlainValue label={label}>{value}</PlainValue>;
  return (
    <Field element={element}>
      <Box label={label} floating>
        <input {...controlProps(element)} {...input} class="input" placeholder={label} readOnly={disabled} />
      </Box>
    </Field>
  );
}
