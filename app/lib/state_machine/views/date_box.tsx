import { Calendar, X } from 'lucide-preact';
import { parseDate } from '../../dates';
import { DAY, DateText } from './date_text';
import { Box } from './field';
import { useReportedInput } from './typed_input';

interface Props {
  label?: string;
  /** The day as "YYYY-MM-DD", or nothing. */
  value: string;
  /** The first and the last day that can be picked. */
  min?: string;
  max?: string;
  disabled?: boolean;
  /** Whether there is anything to clear; a day is, when nothing else is said. */
  clearable?: boolean;
  /** Hears of the picked day; an empty text when it was cleared. */
  onPick: (day: string) => void;
  /** Hears also of the days on the way to the one that is typed, where nothing follows from them yet. */
  hearsEveryKey?: boolean;
  'aria-label'?: string;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

/** Without a limit, browsers take years of six digits. */
const LAST_DAY = '9999-12-31';

/** The phone's own calendar behind a date that reads the same on every phone. */
export function DateBox(props: Props) {
  const {
    label,
    value,
    min,
    max,
    disabled,
    clearable = Boolean(value),
    onPick,
    hearsEveryKey,
    ...aria
  } = props;
  const occasions = hearsEveryKey ? (['typing', 'every key'] as const) : (['typing'] as const);
  const input = useReportedInput<HTMLInputElement>(isoDay(value), occasions, (day) => {
    // Some calendars offer days beyond the limits all the same.
    const { rangeUnderflow, rangeOverflow } = input.ref.current?.validity ?? {};
    if (!rangeUnderflow && !rangeOverflow) onPick(day);
  });
  const clear = ({ detail }: MouseEvent) => {
    onPick('');
    // The button goes, and the keyboard with it. After a tap, some phones would open their calendar.
    if (detail === 0) input.ref.current?.focus();
  };
  return (
    <Box
      label={label}
      icon={
        clearable && !disabled ? (
          <button type="button" class="box-icon" aria-label="Clear date" onClick={clear}>
            <X />
          </button>
        ) : (
          <span class="box-icon">
            <Calendar />
          </span>
        )
      }
    >
      <input
        {...aria}
        {...input}
        type="date"
        class="input date-box"
        placeholder={DAY}
        min={isoDay(min) || undefined}
        max={isoDay(max) || LAST_DAY}
        disabled={disabled}
      />
      <DateText value={value} format={DAY} />
    </Box>
  );
}

/** The day of a date text as date inputs take it; no limit and no value when it can't be read. */
function isoDay(text: string | undefined): string {
  const day = parseDate(text || null);
  return day.isValid() ? day.format('YYYY-MM-DD') : '';
}
