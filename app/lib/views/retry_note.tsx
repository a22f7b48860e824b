interface Props {
  /** What failed, and what to do about it: a list, when nothing else is said. */
  message?: string;
  retry: () => void;
}

/** Stands in place of what could not be loaded. */
export const RetryNote = ({
  message = 'Could not load the list. Check the network and try again.',
  retry,
}: Props) => (
  <div class="blank" role="alert">
    <p>{message}</p>
    <button type="button" class="button quiet" onClick={retry}>
      Try again
    </button>
  </div>
);
