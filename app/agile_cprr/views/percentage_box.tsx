/*
 * Renders a decimal input with a percent sign, passes on what is typed as text and shows the fault
 * it is given. It does not judge the value itself: an empty fault marks the entry valid, any other
 * text becomes its one message.
 */
import { EntryField } from '../../lib/forms/entry_field';
import { Box } from '../../lib/state_machine/views/field';
import { fieldText, useReportedInput } from '../../lib/state_machine/views/typed_input';

/**
 * Also the accessible name of the input.
 */
interface Props {
  label: string;
  value: unknown;
  /** What is wrong with the value. */
  fault: string;
  /** Hears of every digit. */
  onText: (text: string) => void;
}

export function PercentageBox({ label, value, fault, onText }: Props) {
  const input = useReportedInput<HTMLInputElement>(fieldText(value), ['typing'], onText);
  return (
    <EntryField entry={{ value, valid: !fault, messages: fault ? [fault] : [] }}>
      {(notes) => (
        <Box label={label} icon={<span class="box-icon">%</span>}>
          <input
            {...notes}
            {...input}
            type="number"
            step="any"
            inputMode="decimal"
            class="input"
            aria-label={label}
            autoComplete="off"
          />
        </Box>
      )}
    </EntryField>
  );
}
