import { useState } from 'preact/hooks';
import { parseDate } from '../../dates';
import type { FieldDefinition } from '../types';
import { DateBox } from './date_box';
import { Box } from './field';
import { textOf, useReportedInput } from './typed_input';

interface Props {
  element: {
    readonly element: { readonly value?: unknown };
    readonly object: Readonly<Pick<FieldDefinition, 'id' | 'label' | 'disabled'>>;
  };
  dataChangeHandler: (fieldId: string, value: string | null) => void;
}

interface Moment {
  date: string;
  time: string;
}

/** A date and a time that are one value together. A half of it stays here until the other half is there. */
export function DateTimePicker({ element: { element, object }, dataChangeHandler }: Props) {
  const { id, label, disabled } = object;
  const value = textOf(element.value);
  const [half, setHalf] = useState<Moment & { besides: string }>();
  const shown = half && half.besides === value ? half : momentOf(value);

  const change = (changes: Partial<Moment>) => {
    const { date, time } = { ...shown, ...changes };
    const isWhole = Boolean(date && time);
    setHalf(isWhole ? undefined : { date, time, besides: '' });
    if (isWhole) dataChangeHandler(id, `${date}T${time}`);
    else if (value || changes.time !== undefined) dataChangeHandler(id, null);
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

/** The two halves of a value; none of a text that is no date. */
function momentOf(value: string): Moment {
  const moment = parseDate(value || null);
  if (!moment.isValid()) return { date: '', time: '' };
  return { date: moment.format('YYYY-MM-DD'), time: value.length > 10 ? moment.format('HH:mm') : '' };
}
