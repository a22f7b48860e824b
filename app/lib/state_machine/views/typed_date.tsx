import { halfOf } from '../../forms/date_with_time';
import type { WidgetProps } from '../types';
import { DateText } from './date_text';
import { Box, controlProps } from './field';
import { reportText, showTyped, textOf, useReportedInput } from './typed_input';

/** The phone's own box for a date, which reports every change. */
export function TypedDate(props: WidgetProps) {
  const { element } = props;
  const value = textOf(element.element.value);
  const input = useReportedInput<HTMLInputElement>(value, ['typing', 'leaving'], (text, occasion) =>
    reportText(props, text, occasion),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type="date" class="input date-box" />
      <DateText value={value} format="DD/MM/YYYY" />
    </Box>
  );
}

/** The same for a date with its time. The phone's box puts a "T" between them, the field's value a blank. */
export function TypedDateTime(props: WidgetProps) {
  const { element } = props;
  const value = textOf(element.element.typed ?? element.element.value);
  const input = useReportedInput<HTMLInputElement>(
    value.replace(' ', 'T'),
    ['typing', 'leaving'],
    (text, occasion) => reportText(props, text.replace('T', ' '), occasion),
    (half) => showTyped(element, half),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type="datetime-local" class="input date-box" />
      {!halfOf(value) && <DateText value={value} format="DD/MM/YYYY, HH:mm" />}
    </Box>
  );
}

export function TypedTime(props: WidgetProps) {
  const { element } = props;
  const input = useReportedInput<HTMLInputElement>(
    textOf(element.element.value),
    ['typing'],
    (text, occasion) => reportText(props, text, occasion),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type="time" class="input" />
    </Box>
  );
}
