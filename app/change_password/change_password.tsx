import { useEffect, useId, useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { userBus } from '../context/present_user';
import { EMPTY_ANSWER, type Failure, isOffline, refusalText, UNREADABLE_ANSWER } from '../lib/outcome';
import { useMenuSwipe } from '../lib/sidebar/menu_swipe';
import { AddValidation } from '../lib/views/add_validation';
import { Loader } from '../lib/views/loader';
import { entriesToSend, SubmitButton } from '../lib/views/submit_button';
import { write } from '../mixins/write';
import {
  begunPasswords,
  keepPasswords,
  messageFor,
  type PasswordChange,
  type Passwords,
  passwordForm,
} from './password_change';

const PASSWORDS: readonly (readonly [name: keyof Passwords, label: string, autocomplete: PasswordKind])[] = [
  ['current_password', 'Current Password', 'current-password'],
  ['new_password', 'New Password', 'new-password'],
  ['confirm_password', 'Confirm Password', 'new-password'],
];
type PasswordKind = 'current-password' | 'new-password';

/** The form in which a user changes the own password, and after which the user has to sign in again. */
export function ChangePassword({ userName }: { userName: string | null }) {
  const [loading, setLoading] = useState(false);
  const [begun] = useState<PasswordChange>(() => ({ ...begunPasswords(), username: userName ?? '' }));
  const [change, setChange] = useState(begun);
  useEffect(() => keepPasswords(change), [change]);
  const id = useId();
  const inputs = Object.keys(change) as (keyof PasswordChange)[];
  const missing = inputs.filter((input) => messageFor(input, change));

  const submit = () => {
    write(userBus(), '/vantro/change_password.php', {
      form: passwordForm(change),
      busy: setLoading,
      undone: failureText,
      isKept: () => begunPasswords() === change,
      accepted: () => BUS.trigger(events.login.logout),
    });
  };

  return (
    <>
      {loading && <Loader saving />}
      <main class="page" {...useMenuSwipe()}>
        <form class="cards">
          <div class="field fixed" data-entry="username">
            <label class="box">
              <input
                class="input"
                placeholder="Username"
                value={change.username}
                readOnly
                autocomplete="username"
              />
              <span class="field-label">Username</span>
            </label>
            <AddValidation errorMessages={messageFor('username', change)} />
          </div>
          {PASSWORDS.map(([name, label, autocomplete]) => (
            <div key={name} class="field" data-entry={name}>
              <label class="box">
                <input
                  class="input"
                  type="password"
                  placeholder={label}
                  autocomplete={autocomplete}
                  aria-describedby={`${id}${name}`}
                  defaultValue={begun[name]}
                  onInput={({ currentTarget }) =>
                    setChange((before) => ({ ...before, [name]: currentTarget.value.trim() }))
                  }
                />
                <span class="field-label">{label}</span>
              </label>
              <AddValidation
                id={`${id}${name}`}
                errorMessages={messageFor(name, change)}
                isNews={Boolean(change[name])}
              />
            </div>
          ))}
          <SubmitButton
            form={entriesToSend(missing, loading)}
            class="button"
            data-ga-category="change_password"
            data-ga-action="submit"
            onSubmit={submit}
          >
            {() => 'Submit'}
          </SubmitButton>
        </form>
      </main>
    </>
  );
}

function failureText(failure: Failure): string {
  if (failure.body !== undefined || isOffline(failure)) return refusalText(failure);
  return failure.text?.trim() ? UNREADABLE_ANSWER : EMPTY_ANSWER;
}
