import { useNetworkReturn } from './network_return';
import './retry_note.css';

interface Props {
  /** What failed, and what to do about it: a list, when nothing else is said. */
  message?: string;
  retry: () => void;
  /** Whether it is in sight, where it can be out of it. */
  shown?: boolean;
}

/**
 * Stands in place of what could not be loaded, and below the rows of a list in sight wherever that is scrolled to. It
 * tries again by itself once the network is back.
 */
export function RetryNote({
  message = 'Could not load the list. Check the network and try again.',
  retry,
  shown = true,
}: Props) {
  useNetworkReturn(retry, shown);
  return (
    <div class="blank retry-note" role="alert">
      <p>{message}</p>
      <button type="button" class="button quiet" onClick={retry}>
        Try again
      </button>
    </div>
  );
}
