import type { WidgetProps } from '../types';
import { Box, controlProps } from './field';
import { reportText, textOf, useReportedInput } from './typed_input';

export const TypedDate = (props: WidgetProps) => <PlatformBox {...props} type="date" />;

export const TypedTime = (props: WidgetProps) => <PlatformBox {...props} type="time" />;

/** The phone's box puts a "T" between date and time, the field's value a blank. */
export const TypedDateTime = (props: WidgetProps) => (
  <PlatformBox
    {...props}
    type="datetime-local"
    toBox={(value) => value.replace(' ', 'T')}
    fromBox={(text) => text.replace('T', ' ')}
  />
);

interface Props extends WidgetProps {
  type: 'date' | 'datetime-local' | 'time';
  toBox?: (value: string) => string;
  fromBox?: (text: string) => string;
}

const asItIs = (text: string) => text;

/** The phone's own box for a date or a time, which reports every change. */
function PlatformBox({ type, toBox = asItIs, fromBox = asItIs, ...props }: Props) {
  const { element } = props;
  const input = useReportedInput<HTMLInputElement>(
    toBox(textOf(element.element.value)),
    type === 'time' ? ['typing'] : ['typing', 'leaving'],
    (text, occasion) => reportText(props, fromBox(text), occasion),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type={type} class="input" />
    </Box>
  );
}
