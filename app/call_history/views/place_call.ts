import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isCloudCallAllowed } from '../../lib/phone';
import { openInBrowser } from '../../platform/browser';

/** Has the cloud service connect the call where it may, and else hands the number to the phone's own dialer. */
export function placeCall(number: string, custId = ''): void {
  if (isCloudCallAllowed()) BUS.trigger(events.settings.makeCall, number, custId);
  else openInBrowser(`tel:${number}`);
}
