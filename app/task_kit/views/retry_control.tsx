import type { ComponentChildren } from 'preact';
import { BUS, type EventName } from '../../context/bus';
import './task_kit.css';

interface Props<Args extends unknown[]> {
  /** What has failed. */
  message?: ComponentChildren;
  /** Repeats what has failed. */
  event: EventName<Args>;
  eventArgs?: Args;
}

/** Stands where something could not be loaded or sent. A tap anywhere on it tries again. */
export const RetryControl = <Args extends unknown[]>({ message, event, eventArgs }: Props<Args>) => (
  <div role="alert">
    <button
      type="button"
      class="retry-control"
      onClick={() => BUS.trigger(event, ...((eventArgs ?? []) as Args))}
    >
      {message}
      <br />
      <b>Click to retry</b>
    </button>
  </div>
);
