import dayjs from 'dayjs';
import { customers, findCustomer } from './customer_data';
import { timeText } from './days';
import type { Person } from './people';

/** A call as the phone logs it. Whose number it was is looked up each time. */
export interface LoggedCall {
  id: string;
  call_type: 'IC' | 'OC' | 'IM' | 'OM';
  /** In the server's time. */
  call_date: string;
  duration: number;
  contact_number: string;
  /** Calls that the cloud service connected have a recording. */
  isByCloud: boolean;
}

const DAYS = 14;
const CALLS_A_DAY = 5;
const TYPES = ['IC', 'OC', 'IM', 'OC', 'OM'] as const;
const DURATIONS = [258, 52, 3725, 65, 3600, 17, 912];

/** One phone that three shops of a family answer. */
const SHARED_NUMBER = '+915559000100';
const SHOPS_THAT_SHARE = ['C-204405', 'C-204410', 'C-204415'];

const STRANGERS = ['05559000201', '5559000202', '+915559000203', '5559000204'];

/** Every fourth call is from a stranger, and the third of each day from the number with several shops. */
function numberOf(place: number): string {
  if (place % CALLS_A_DAY === 2) return SHARED_NUMBER;
  if (place % 4 === 1) return STRANGERS[Math.floor(place / 4) % STRANGERS.length] ?? '';
  const [contact] = customers[(place * 3) % customers.length]?.customer_contacts ?? [];
  return contact?.value ?? STRANGERS[0] ?? '';
}

/** Those of today were made within the last hours, the others in office hours. */
function timeOf(place: number): string {
  const [day, turn] = [Math.floor(place / CALLS_A_DAY), place % CALLS_A_DAY];
  const time =
    day === 0
      ? dayjs().subtract(4 + turn * 23, 'minutes')
      : dayjs()
          .subtract(day, 'days')
          .startOf('day')
          .add(17 * 60 - turn * 97 - day, 'minutes');
  return timeText(time.valueOf());
}

function loggedCall(person: Person, place: number): LoggedCall {
  const number = place + Number(person.id);
  const call_type = TYPES[number % TYPES.length] ?? 'IC';
  const isMissed = call_type.endsWith('M');
  return {
    id: `${person.id}-${place}`,
    call_type,
    call_date: timeOf(place),
    duration: isMissed ? 0 : (DURATIONS[number % DURATIONS.length] ?? 0),
    contact_number: numberOf(number),
    isByCloud: !isMissed && number % 3 === 0,
  };
}

const logs = new Map<string, LoggedCall[]>();

/** The calls of two weeks, and those made since, the latest first. */
export function logOf(person: Person): LoggedCall[] {
  const log =
    logs.get(person.id) ??
    Array.from({ length: DAYS * CALLS_A_DAY }, (_, place) => loggedCall(person, place));
  logs.set(person.id, log);
  return log;
}

/** Adds a call that the cloud service has just connected. */
export function logCall(person: Person, number: string): void {
  const log = logOf(person);
  log.unshift({
    id: `${person.id}-${log.length}`,
    call_type: 'OC',
    call_date: timeText(Date.now()),
    duration: 12,
    contact_number: number,
    isByCloud: true,
  });
}

/** The customers who answer at this number. */
export const ownersOf = (number: string) =>
  number === SHARED_NUMBER
    ? SHOPS_THAT_SHARE.flatMap((id) => findCustomer(id) ?? [])
    : customers.filter(({ customer_contacts }) => customer_contacts.some(({ value }) => value === number));
