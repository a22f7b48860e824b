import type { ComponentChildren } from 'preact';
import { useRef } from 'preact/hooks';
import './add_validation.css';
import { AlertMark } from './form_icons';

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

/**
 * Draws its content and under it, in one line, what is wrong with it. The line keeps its room once there is nothing
 * wrong any more, so that what stands below doesn't move while somebody types.
 */
export function AddValidation({ errorMessages, id, className = '', isNews, children }: Props) {
  const messages = typeof errorMessages === 'string' ? errorMessages : errorMessages?.join('. ');
  const hadMessages = useRef(false);
  hadMessages.current ||= Boolean(messages);
  return (
    <>
      {children}
      {messages ? (
        <p class={`error ${className}`.trim()} id={id} aria-live={isNews ? 'polite' : undefined}>
          <AlertMark />
          <span>{messages}</span>
        </p>
      ) : (
        hadMessages.current && <p class={`error-room ${className}`.trim()} />
      )}
    </>
  );
}

/** A field knows from now on that the user has been in it. What it lacks was a hint before, and is a fault now. */
export const noteLeft = (field: Element): void => field.setAttribute('data-left', '');

window.addEventListener('focusout', ({ target, relatedTarget }) => {
  const field = target instanceof Element && target.closest('.field');
  const isInside = relatedTarget instanceof Node && field && field.contains(relatedTarget);
  if (field && !isInside) noteLeft(field);
});
