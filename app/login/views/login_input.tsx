import { CircleAlert, Eye, EyeOff } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { InputName, LoginInput as InputState } from '../models/login_state';

interface Props {
  name: InputName;
  state: InputState;
}

/** How each input looks and what it helps the phone to fill in. */
const KINDS = {
  user: { label: 'Username', order: 1, attributes: { autocomplete: 'username', autocapitalize: 'none' } },
  password: { label: 'Password', order: 2, attributes: { autocomplete: 'current-password' } },
  otp: { label: 'OTP', order: 3, attributes: { autocomplete: 'one-time-code', inputmode: 'numeric' } },
} as const;

const MASKED = { type: 'password' } as const;
const READABLE = { type: 'text' } as const;

/**
 * One input of the log-in form. A mark stands at its end while it can't be sent, but of an empty one only once the
 * user has been there.
 */
export const LoginInput = memo(({ name, state }: Props) => {
  const [visible, setVisible] = useState(false);
  const [wasLeft, setLeft] = useState(false);
  const { label, order, attributes } = KINDS[name];
  const type = name === 'password' && !visible ? MASKED : READABLE;
  const isMarked = !state.valid && (wasLeft || Boolean(state.value));
  return (
    <label class="box">
      <input
        {...attributes}
        {...type}
        class="input"
        // The three inputs follow one another; the button that shows the password comes after them.
        tabIndex={order}
        placeholder={label}
        aria-label={label}
        value={state.value ?? ''}
        onInput={({ currentTarget }) => BUS.trigger(events.login.autoSave, name, currentTarget.value)}
        onBlur={() => setLeft(true)}
      />
      <span class="field-label">{label}</span>
      {isMarked && (
        <span class="box-icon" title={state.messages.join('. ')}>
          <CircleAlert />
        </span>
      )}
      {name === 'password' && state.valid && (
        <button
          type="button"
          class="box-icon"
          aria-label={visible ? 'Hide password' : 'Show password'}
          onClick={() => setVisible(!visible)}
        >
          {visible ? <EyeOff /> : <Eye />}
        </button>
      )}
    </label>
  );
});
