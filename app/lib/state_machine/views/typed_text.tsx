import type { WidgetProps } from '../types';
import { Box, controlProps } from './field';
import { reportText, showTyped, textOf, useReportedInput } from './typed_input';

/** A text box that reports what was written once the user has left it. */
export const TypedText = (props: WidgetProps) => <TextBox {...props} rows={props.element.object.rows} />;

/** A larger text box that reports every letter. */
export const TypedTextBlock = (props: WidgetProps) => (
  <TextBox {...props} rows={props.element.object.rows || 4} onTyping />
);

/** The phone's keyboard for texts of a certain kind. */
const KEYBOARDS = [
  ['contact_number', 'tel'],
  ['email', 'email'],
] as const;

interface Props extends WidgetProps {
  rows?: string | number;
  onTyping?: boolean;
}

function TextBox({ rows, onTyping, ...props }: Props) {
  const { element } = props;
  const { label, validators } = element.object;
  const input = useReportedInput<HTMLTextAreaElement>(
    textOf(element.element.value),
    onTyping ? ['typing', 'leaving'] : ['leaving'],
    (text, occasion) => reportText(props, text, occasion),
    (text) => showTyped(element, text),
  );
  return (
    <Box label={label} floating>
      <textarea
        {...controlProps(element)}
        {...input}
        class="input"
        placeholder={label}
        rows={Number(rows) || undefined}
        inputMode={KEYBOARDS.find(([word]) => validators?.includes(word))?.[1]}
        autoComplete="off"
      />
    </Box>
  );
}
