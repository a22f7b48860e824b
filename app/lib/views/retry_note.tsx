interface Props {
  /** What failed, and what to do about it. */
  message: string;
  retry: () => void;
}

/** Stands in place of what could not be loaded. */
export const RetryNote = ({ message, retry }: Props) => (
  <div class="blank" role="alert">
    <p>{message}</p>
    <button type="button" class="button quiet" onClick={retry}>
      Try again
    </button>
  </div>
);
