import type { ComponentChildren, ComponentProps } from 'preact';
import { useRef } from 'preact/hooks';
import type { FormState } from '../state_machine/types';
import { classes } from './classes';
import { leadToMissing } from './lead_to_missing';
import './submit_button.css';

/** What there is to know of a form for whoever sends it. */
export interface FormToSend extends Pick<FormState, 'loading'> {
  readonly validations: Pick<FormState['validations'], 'model' | 'missing'>;
}

/** A page that keeps a few entries itself, by the names of those that hold it back. */
export const entriesToSend = (missing: readonly string[], loading = false): FormToSend => ({
  loading,
  validations: { model: missing.length === 0, missing: missing.map((name) => [name]) },
});

interface Props extends Omit<ComponentProps<'button'>, 'form' | 'onSubmit' | 'children'> {
  /** Nothing while there is none. */
  form: FormToSend | undefined;
  class: string;
  onSubmit: () => void;
  children: (isSending: boolean) => ComponentChildren;
}

/**
 * Sends a form. While that can't be sent, the button is faded, and leads to what is missing. The tap may also have been
 * what completed the form, by leaving the last text.
 */
export function SubmitButton(props: Props) {
  const { form, class: style, onSubmit, children, ...rest } = props;
  const latest = useRef(props);
  latest.current = props;
  const { validations, loading = false } = form ?? {};
  const isReady = validations?.model === true;
  const isThere = isReady || Boolean(validations?.missing.length);
  const isSending = isThere && loading;

  const tap = async (event: Event) => {
    event.preventDefault();
    if (isReady) return onSubmit();
    if (await leadToMissing(() => latest.current.form?.validations.missing)) return;
    if (latest.current.form?.validations.model) latest.current.onSubmit();
  };
  return (
    <button
      {...rest}
      type="submit"
      class={classes('submit', style)}
      aria-busy={isSending}
      aria-disabled={!isReady && !isSending}
      disabled={!isThere || loading}
      onClick={tap}
    >
      {children(isSending)}
    </button>
  );
}
