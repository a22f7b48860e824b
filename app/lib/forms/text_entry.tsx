/*
 * Offers a short and a long text box for an entry of a line. Both sit in an `EntryField`, whose
 * notes are spread onto the control itself, and both hand each typed text to `onText` without
 * keeping it. The value shown comes from the entry.
 */
import type { PlainFieldState } from '../state_machine/types';
import { Box } from '../state_machine/views/field';
import { fieldText, useReportedInput } from '../state_machine/views/typed_input';
import { EntryField } from './entry_field';
import { ReportedBox } from './reported_box';

interface Props {
  label: string;
  entry: PlainFieldState;
  /** Hears of every letter. */
  onText: (text: string) => void;
}

/** A short text in a line. */
export const TextEntry = ({ label, entry, fixed, onText }: Props & { fixed?: boolean }) => (
  <EntryField entry={entry} fixed={fixed}>
    {(notes) => <ReportedBox {...notes} label={label} value={entry.value} onText={onText} />}
  </EntryField>
);

/** A text in a line that may take several rows itself. */
export function LongTextEntry({ label, entry, onText }: Props) {
  // Asks for typing alone, so leaving the box without a change reports nothing.
  const input = useReportedInput<HTMLTextAreaElement>(fieldText(entry.value), ['typing'], onText);
  return (
    <EntryField entry={entry}>
      {(notes) => (
        <Box label={label} floating text={fieldText(entry.value)}>
          <textarea
            {...notes}
            {...input}
            class="input"
            placeholder={label}
            aria-label={label}
            rows={2}
            autoComplete="off"
          />
        </Box>
      )}
    </EntryField>
  );
}
