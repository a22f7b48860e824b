import { BUS } from '../context/bus';
import { events } from '../context/events';
import { UNAVAILABLE } from '../platform/answer';
import { currentPosition, type Position } from '../platform/position';

/**
 * Hands on where the device is. When it can't tell, `failure` runs once the user has been told. After `left` is aborted
 * nobody hears of it any more.
 */
export async function getCurrentPosition(
  success: (position: Position) => void,
  failure: () => void = () => {},
  left?: AbortSignal,
): Promise<void> {
  const answer = await currentPosition();
  if (left?.aborted) return;
  if (answer.ok) return success(answer.value);
  if (answer.reason === UNAVAILABLE) return;
  const message = 'Not able to get your location, Check your GPS is enabled.';
  BUS.trigger(events.ui.alert, message, 'Warning', failure);
}
