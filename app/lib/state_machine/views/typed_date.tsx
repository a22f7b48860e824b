import { halfOf } from '../../forms/date_with_time';
import type { WidgetProps } from '../types';
import { DateBox } from './date_box';
import { DAY, DateText, MOMENT } from './date_text';
import { Box, controlProps } from './field';
import { fieldText, reportText, showTyped, useReportedInput } from './typed_input';

/** A date that is picked in a calendar, or typed where its definition wants it so. */
export const DateEntry = (props: WidgetProps) =>
  props.element.object.directEdit ? <TypedDate {...props} /> : <PickedDate {...props} />;

function PickedDate(props: WidgetProps) {
  const { element } = props;
  const { label, min_date, max_date } = element.object;
  return (
    <DateBox
      {...controlProps(element)}
      label={label}
      value={fieldText(element.element.value)}
      min={min_date}
      max={max_date}
      onPick={(day) => reportText(props, day, 'leaving')}
    />
  );
}

/** The phone's own box for a date, which reports every change. */
function TypedDate(props: WidgetProps) {
  const { element } = props;
  const value = fieldText(element.element.value);
  const input = useReportedInput<HTMLInputElement>(value, ['typing', 'leaving'], (text, occasion) =>
    reportText(props, text, occasion),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type="date" class="input date-box" />
      <DateText value={value} format={DAY} />
    </Box>
  );
}

/** The same for a date with its time. The phone's box puts a "T" between them, the field's value a blank. */
export function TypedDateTime(props: WidgetProps) {
  const { element } = props;
  const value = fieldText(element.element.typed ?? element.element.value);
  const input = useReportedInput<HTMLInputElement>(
    value.replace(' ', 'T'),
    ['typing', 'leaving'],
    (text, occasion) => reportText(props, text.replace('T', ' '), occasion),
    (half) => showTyped(element, half),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type="datetime-local" class="input date-box" />
      {!halfOf(value) && <DateText value={value} format={MOMENT} />}
    </Box>
  );
}

export function TypedTime(props: WidgetProps) {
  const { element } = props;
  const input = useReportedInput<HTMLInputElement>(
    fieldText(element.element.value),
    ['typing'],
    (text, occasion) => reportText(props, text, occasion),
  );
  return (
    <Box label={element.object.label}>
      <input {...controlProps(element)} {...input} type="time" class="input" />
    </Box>
  );
}
