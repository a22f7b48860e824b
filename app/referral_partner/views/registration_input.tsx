import { CircleAlert } from 'lucide-preact';
import { useReportedInput } from '../../lib/state_machine/views/typed_input';

const NUMBER = { type: 'number', inputMode: 'numeric' } as const;
/** The browser drops the blank that phone keyboards add after an address. */
const MAIL = { type: 'email' } as const;

interface Props {
  /** Tells the entry from the others of its form. */
  name?: string;
  label: string;
  /** What the phone can fill in by itself. */
  autoComplete?: 'email' | 'tel' | 'one-time-code' | 'off';
  value: string | null;
  /** Marks the input as one that has to be filled in or corrected. */
  isMarked?: boolean;
  onText: (text: string) => void;
}

export function RegistrationInput(props: Props) {
  const { name, label, autoComplete = 'off', value, isMarked = false, onText } = props;
  const input = useReportedInput<HTMLInputElement>(value ?? '', ['typing'], onText);
  return (
    <label class="box" data-entry={name}>
      <input
        {...input}
        {...(autoComplete === 'email' ? MAIL : NUMBER)}
        autoComplete={autoComplete}
        class="input"
        placeholder={label}
        aria-label={label}
        aria-invalid={isMarked}
        autoCapitalize="none"
      />
      <span class="field-label">{label}</span>
      {isMarked && (
        <span class="box-icon" role="img" aria-label="Not complete">
          <CircleAlert />
        </span>
      )}
    </label>
  );
}
