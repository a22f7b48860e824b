import { Phone, X } from 'lucide-preact';
import type { RefObject, TargetedInputEvent } from 'preact';
import { classes } from '../../lib/views/classes';

interface Props {
  /** A number can be called as it stands. A name only finds somebody. */
  isNumber: boolean;
  text: string;
  input: RefObject<HTMLInputElement | null>;
  onType: (text: string) => void;
  onCall: (number: string) => void;
  onClear: () => void;
}

export function DialerInput({ isNumber, text, input, onType, onCall, onClear }: Props) {
  const number = text.trim();
  const submit = (event: Event) => {
    event.preventDefault();
    if (isNumber && number) onCall(number);
  };
  return (
    <form class="filter-last" onSubmit={submit}>
      <label class="box">
        <input
          ref={input}
          class="input"
          inputMode={isNumber ? 'tel' : 'text'}
          placeholder={isNumber ? 'Number' : 'Min 5 chars to search..'}
          value={text}
          onBeforeInput={isNumber ? refuseLongNumber : undefined}
          onInput={({ currentTarget }) => onType(currentTarget.value)}
        />
        <span class="field-label">{isNumber ? 'Number' : 'Cust Name / Cust ID'}</span>
      </label>
      {isNumber ? (
        <button
          type="submit"
          class={classes('button', !number && 'disabled')}
          aria-label={`Call ${number}`.trim()}
          disabled={!number}
        >
          <Phone />
        </button>
      ) : (
        <button type="button" class="button quiet" aria-label="Clear" onClick={onClear}>
          <X />
        </button>
      )}
    </form>
  );
}

const LONGEST_NUMBER = 15;

/** Stops only further typing. A number that is pasted may hold blanks, and half of it would be another one. */
function refuseLongNumber(event: TargetedInputEvent<HTMLInputElement>): void {
  const { value, selectionStart, selectionEnd } = event.currentTarget;
  const isAdding = event.inputType === 'insertText' && selectionStart === selectionEnd;
  if (isAdding && value.length >= LONGEST_NUMBER) event.preventDefault();
}
