import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import {
  CANCELED,
  EMPTY_ANSWER,
  errorText,
  type Failure,
  isOffline,
  OFFLINE,
  UNREADABLE_ANSWER,
  UPDATE_REQUIRED,
} from '../../lib/outcome';

export interface FailureNote {
  /** What the user is told when the server gives no reason. */
  readonly fallback: string;
  /** Follows when the user has closed the last message. Without a network there is only another try. */
  readonly next?: () => void;
}

export function reportFailure(bus: EventBus, failure: Failure, { fallback, next }: FailureNote): void {
  const { reason, status } = failure;
  const tell = (message: string, then?: () => void) => bus.trigger(events.ui.alert, message, 'Info', then);
  const told = errorText(failure) || fallback;
  // The write block and the prompt for an update speak for themselves.
  if (reason === CANCELED || status === UPDATE_REQUIRED) return;
  if (reason === EMPTY_ANSWER || reason === UNREADABLE_ANSWER) tell(reason);
  else if (isOffline(failure)) tell(OFFLINE, () => tell(told));
  else tell(told, next);
}
