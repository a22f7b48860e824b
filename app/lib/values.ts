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

/** Whether the server has set a flag. Flags come as such, as numbers or as the texts "1" and "0". */
export const isFlagged = (flag: unknown): boolean => Boolean(flag) && flag !== '0';

/** The text, or what stands in its place when there is none. Numbers count as none. */
export function withDefault(text: unknown, fallback?: string | number | null): string {
  return typeof text === 'string' && text ? text : String(fallback || 'n.a');
}

/** The text with its character references decoded. Only the references themselves are read as markup. */
export function decodeHTMLEntity(text: string | number | null | undefined): string {
  return String(text ?? '').replace(/&(?:#\d+|#x[\da-f]+|[a-z][a-z\d]*);/gi, (reference) => {
    const page = new DOMParser().parseFromString(`<p>${reference}</p>`, 'text/html');
    return page.body.textContent ?? reference;
  });
}

/** A search text as the servers can match it: printable ASCII only. Other values pass unchanged. */
export function handleCollations<T>(value: T): T | string {
  return typeof value === 'string' ? value.replace(/[^ -~]/g, '') : value;
}

/** The filters that are set: neither null nor an empty text. */
export function filterOpts<Filters extends object>(filters: Filters): Partial<Filters> {
  const set = Object.entries(filters).filter(([, value]) => value !== null && value !== '');
  return Object.fromEntries(set) as Partial<Filters>;
}

/** The records of a list that a server sent. Whatever else came in place of a list, or stands in it, is none. */
export const recordsIn = <Item extends object>(list: unknown): Item[] =>
  Array.isArray(list) ? list.filter((item) => typeof item === 'object' && item !== null) : [];

interface Location<Coordinate> {
  lat: Coordinate;
  lng: Coordinate;
}

/** A location whose coordinates the server sent as texts, in numbers. */
export function locationInDouble<Missing extends null | undefined = undefined>(
  location: Location<string | number> | Missing,
): Location<number> | Missing {
  return location && { lat: Number(location.lat), lng: Number(location.lng) };
}

/** Puts the list into random order, in place. */
export function shuffle<T>(list: T[]): T[] {
  for (let last = list.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1));
    [list[last], list[other]] = [list[other] as T, list[last] as T];
  }
  return list;
}

const MOODS = ['unknown', 'happy', 'normal', 'sad', 'sad', 'sad'];

/** The style of a customer's mood. */
export const emotions = ({ cust_emotion: mood }: { readonly cust_emotion?: unknown }): string =>
  (typeof mood === 'number' && MOODS[mood]) || '';
