import { CircleAlert } from 'lucide-preact';
import type { ComponentChildren } from 'preact';

interface Props {
  errorMessages?: readonly string[] | string | null;
  /** The line's id, for the control that it describes. */
  id?: string;
  /** Style of the line. */
  className?: string;
  children?: ComponentChildren;
}

/** Draws its content and under it, in one line, what is wrong with it. */
export function AddValidation({ errorMessages, id, className = '', children }: Props) {
  const messages = typeof errorMessages === 'string' ? errorMessages : errorMessages?.join('. ');
  return (
    <>
      {children}
      {messages && (
        <p class={`error ${className}`.trim()} id={id}>
          <CircleAlert />
          <span>{messages}</span>
        </p>
      )}
    </>
  );
}
