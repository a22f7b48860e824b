import { BUS } from '../context/bus';
import { events } from '../context/events';
import { UNAVAILABLE } from '../platform/answer';
import { currentPosition, type Position } from '../platform/position';
import { settings } from '../settings';

/** Whether there is no value: no text, an empty list or record, or a mere flag. A number is always a value. */
export function isEmpty(value: unknown): boolean {
  if (value === null || value === undefined || typeof value === 'boolean') return true;
  if (typeof value === 'string' || Array.isArray(value)) return value.length === 0;
  return isRecord(value) && Object.keys(value).length === 0;
}

function isRecord(value: unknown): value is object {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/** A handler that goes to the route. */
export function gotoUrl(url: string): () => void {
  return () => BUS.trigger(events.ui.route, url);
}

const videoHost = settings.videoShortHost.replaceAll('.', '\\.');
const VIDEO_LINK = new RegExp(`^.*(?:${videoHost}/|v/|u/\\w/|embed/|watch\\?v=|&v=)([^#&?]*)`);

/** The video's id in a link of the video platform. */
export function getVideoId(url: string): string | null {
  return VIDEO_LINK.exec(url)?.[1] ?? null;
}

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

/** The text with its character references decoded. Only the references themselves are read as markup. */
export function decodeHTMLEntity(text: string | number | null | undefined): string {
  return String(text ?? '').replace(/&(?:#\d+|#x[\da-f]+|[a-z][a-z\d]*);/gi, (reference) => {
    const page = new DOMParser().parseFromString(`<p>${reference}</p>`, 'text/html');
    return page.body.textContent ?? reference;
  });
}
