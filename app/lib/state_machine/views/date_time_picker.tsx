import { parseDate } from '../../dates';
import { type DateWithTime, halfOf, joined } from '../../forms/date_with_time';
import type { FormElement, WidgetProps } from '../types';
import { DateBox } from './date_box';
import { Box } from './field';
import { fieldText, showTyped, useReportedInput } from './typed_input';

interface Props {
  element: Pick<FormElement, 'key' | 'element' | 'object'>;
  dataChangeHandler: (fieldId: string, value: string | null) => void;
}

/** A date and a time that are one value together. With one of them missing, there is no value yet. */
export function DateTimePicker({ element, dataChangeHandler }: Props) {
  const { id, label, disabled } = element.object;
  const { value, typed } = element.element;
  const shown = partsOf(fieldText(typed ?? value));
  const change = (changes: Partial<DateWithTime>) => {
    const text = joined({ ...shown, ...changes });
    const half = halfOf(text);
    if (!half || value || changes.time !== undefined) dataChangeHandler(id, half ? null : text || null);
    if (half) showTyped(element, text);
  };
  const time = useReportedInput<HTMLInputElement>(shown.time, ['typing'], (time) => change({ time }));
  return (
    <div class="side-by-side">
      <DateBox
        aria-label={label}
        label="Date"
        value={shown.date}
        disabled={disabled}
        clearable={Boolean(shown.date || shown.time)}
        onPick={(date) => change(date ? { date } : { date, time: '' })}
      />
      <Box label="Time:">
        <input {...time} type="time" class="input" placeholder="hh:mm" />
      </Box>
    </div>
  );
}

/** The same under a caption of its own. */
export const CaptionedDateTime = (props: WidgetProps) => (
  <>
    <p class="caption">{props.element.object.label}</p>
    <DateTimePicker {...props} />
  </>
);

/** The date and the time of a value; none of a text that is no date. */
function partsOf(value: string): DateWithTime {
  const moment = parseDate(value || null);
  if (!moment.isValid()) return halfOf(value) ?? { date: '', time: '' };
  return { date: moment.format('YYYY-MM-DD'), time: value.length > 10 ? moment.format('HH:mm') : '' };
}
