import { CircleAlert } from 'lucide-preact';
import type { ComponentChildren } from 'preact';

interface Props {
  errorMessages?: readonly string[] | string | null;
  /** The line's id, for the control that it describes. */
  id?: string;
  /** Style of the line. */
  className?: string;
  /** It is about what the user has just put in, so that it is read out. */
  isNews?: boolean;
  children?: ComponentChildren;
}

/** Draws its content and under it, in one line, what is wrong with it. */
export function AddValidation({ errorMessages, id, className = '', isNews, children }: Props) {
  const messages = typeof errorMessages === 'string' ? errorMessages : errorMessages?.join('. ');
  return (
    <>
      {children}
      {messages && (
        <p class={`error ${className}`.trim()} id={id} aria-live={isNews ? 'polite' : undefined}>
          <CircleAlert />
          <span>{messages}</span>
        </p>
      )}
    </>
  );
}
