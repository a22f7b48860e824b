import type { ComponentChildren } from 'preact';
import { BUS, type EventName } from '../../context/bus';
import { useNetworkReturn } from '../../lib/views/network_return';
import './task_kit.css';

interface Props<Args extends unknown[]> {
  /** What has failed. */
  message?: ComponentChildren;
  /** Repeats what has failed. */
  event: EventName<Args>;
  eventArgs?: Args;
  /** What has failed would have changed something, so that only the user repeats it. */
  changes?: boolean;
}

/**
 * Stands where something could not be loaded or sent. A tap anywhere on it tries again, and so does the return of the
 * network.
 */
export function RetryControl<Args extends unknown[]>({
  message,
  event,
  eventArgs,
  changes = false,
}: Props<Args>) {
  const retry = () => BUS.trigger(event, ...((eventArgs ?? []) as Args));
  useNetworkReturn(retry, !changes);
  return (
    <div role="alert">
      <button type="button" class="retry-control" onClick={retry}>
        {message}
        <br />
        <b>Click to retry</b>
      </button>
    </div>
  );
}
