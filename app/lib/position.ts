import { BUS } from '../context/bus';
import { events } from '../context/events';
import { UNAVAILABLE } from '../platform/answer';
import { currentPosition, type Position } from '../platform/position';

/** Hands on where the device is. When it can't tell, `failure` runs once the user has been told. */
export async function getCurrentPosition(
  success: (position: Position) => void,
  failure: () => void = () => {},
): Promise<void> {
  const answer = await currentPosition();
  if (answer.ok) return success(answer.value);
  if (answer.reason === UNAVAILABLE) return;
  const message = 'Not able to get your location, Check your GPS is enabled.';
  BUS.trigger(events.ui.alert, message, 'Warning', failure);
}
