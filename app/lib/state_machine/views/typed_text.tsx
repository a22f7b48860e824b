import { KEYBOARDS } from '../../views/keyboards';
import type { WidgetProps } from '../types';
import { Box, controlProps } from './field';
import { oneLine } from './one_line';
import { fieldText, reportText, showTyped, useReportedInput } from './typed_input';

/** A text box that reports what was written once the user has left it. */
export const TypedText = (props: WidgetProps) => <TextBox {...props} rows={props.element.object.rows} />;

/** A larger text box that reports every letter. */
export const TypedTextBlock = (props: WidgetProps) => (
  <TextBox {...props} rows={props.element.object.rows || 4} onTyping />
);

/** By the check that tells what the text is. */
const KINDS = [
  ['contact_number', KEYBOARDS.telephone],
  ['email', KEYBOARDS.mail],
] as const;

interface Props extends WidgetProps {
  rows?: string | number;
  onTyping?: boolean;
}

/** A box of so many rows, which grows with its text. */
function TextBox({ rows, onTyping, ...props }: Props) {
  const { element } = props;
  const { label, validators } = element.object;
  const { value, typed = value } = element.element;
  const [, keyboard] = KINDS.find(([word]) => validators?.includes(word)) ?? [];
  const { onInput, ...input } = useReportedInput<HTMLTextAreaElement>(
    fieldText(value),
    onTyping ? ['typing', 'leaving'] : ['leaving'],
    (text, occasion) => reportText(props, text, occasion),
    (text) => showTyped(element, text),
  );
  return (
    <Box label={label} floating text={fieldText(typed)}>
      <textarea
        {...controlProps(element)}
        {...input}
        {...keyboard}
        {...(Number(rows) === 1 || keyboard ? oneLine(onInput) : { onInput })}
        class="input"
        placeholder={label}
        rows={Number(rows) || undefined}
        autoComplete="off"
      />
    </Box>
  );
}
