import type { ComponentProps } from 'preact';
import { Box } from '../state_machine/views/field';
import { fieldText, useReportedInput } from '../state_machine/views/typed_input';

interface Props
  extends Pick<
    ComponentProps<'input'>,
    'disabled' | 'inputMode' | 'autoCapitalize' | 'maxLength' | 'aria-invalid' | 'aria-describedby'
  > {
  label: string;
  'data-entry'?: string;
  value: unknown;
  /** Hears of every letter. */
  onText: (text: string) => void;
  /** Tells also when the user leaves the box without a change. */
  reportsLeaving?: boolean;
}

/** A text box for one part of a field that has several. */
export function ReportedBox({ label, value, onText, reportsLeaving, ...control }: Props) {
  const input = useReportedInput<HTMLInputElement>(
    fieldText(value),
    reportsLeaving ? ['typing', 'leaving'] : ['typing'],
    onText,
  );
  return (
    <Box label={label} floating>
      <input
        {...control}
        {...input}
        class="input"
        aria-label={label}
        placeholder={label}
        autoComplete="off"
      />
    </Box>
  );
}
