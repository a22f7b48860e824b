import dayjs from 'dayjs';
import { timeAgo } from './days';
import { people } from './people';

/** Days on which somebody is not at the usual place of work. */
export interface Absence {
  id: string;
  /** By the employee's id. */
  by: string;
  kind: 'leave' | 'onduty';
  type: string;
  /** As "2025-03-05". */
  from: string;
  to: string;
  comments: string;
  /** Whether it is clubbed with leaves of colleagues: "0" waits for the manager, "1" is clubbed, "2" is not. */
  clubStatus: '' | '0' | '1' | '2';
  /** How many days of colleagues fall on the same days. */
  clubCount: number;
  requestedAt: string;
}

type Entry = [
  kind: Absence['kind'],
  /** Days from today. */
  start: number,
  days: number,
  type: string,
  clubStatus: Absence['clubStatus'],
  clubCount: number,
];

const ENTRIES: Entry[] = [
  ['leave', 24, 3, 'Earned leave', '0', 2],
  ['leave', 9, 1, 'Casual leave', '1', 3],
  ['leave', 5, 2, 'Casual leave', '2', 0],
  ['leave', -12, 1, 'Sick leave', '', 0],
  ['leave', -40, 4, 'Earned leave', '1', 1],
  ['leave', -75, 1, '', '0', 0],
  ['onduty', 3, 2, 'Exhibition', '', 0],
  ['onduty', -6, 1, 'Training', '', 0],
  ['onduty', -31, 1, 'Customer visit', '2', 1],
];

const REASONS = {
  leave: [
    'Sister’s wedding in Salem',
    'House warming at my parents’ place',
    'School admission of both children; I can take urgent calls in the afternoon, and the keys of the demo counter are with the support desk',
    'Fever',
    'Temple festival at home',
    'Bank &amp; insurance work',
    'Driving test',
  ],
  onduty: [
    'Stall at the trade fair, Hall 4',
    'Product training, Bengaluru head office',
    'Installation at Udumalaipettai, back late',
  ],
};

const day = (days: number): string => dayjs().add(days, 'day').format('YYYY-MM-DD');

/** Colleagues are away for other reasons, and not all on the same days. */
const absencesOf = (by: string): Absence[] =>
  ENTRIES.map(([kind, start, days, type, clubStatus, clubCount], number) => {
    const first = start + (Number(by) % 3);
    const reasons = REASONS[kind];
    return {
      id: `${by}${String(number).padStart(2, '0')}`,
      by,
      kind,
      type,
      from: day(first),
      to: day(first + days - 1),
      comments: reasons[(number + Number(by) + 3) % reasons.length] ?? '',
      clubStatus,
      clubCount,
      requestedAt: timeAgo((Number(by) % 4) - Math.min(first - 8, 0), `1${number}:15`),
    };
  });

/** Whoever has joined this month has not been away. */
const NEW_EMPLOYEE = '5';

const employees = people.filter(({ account }) => account === 'employee' || account === 'manager');

export const absences: Absence[] = employees
  .filter(({ id }) => id !== NEW_EMPLOYEE)
  .flatMap(({ id }) => absencesOf(id));

/** Days of leave that are left, by employee. */
export const balances = new Map(employees.map(({ id }) => [id, id === '4' ? 0 : 2.5 + Number(id)]));

export const daysOf = ({ from, to }: Pick<Absence, 'from' | 'to'>): number =>
  dayjs(to).diff(dayjs(from), 'day') + 1;

/** As "Thu 5 Mar" or "Thu 5 Mar to Sat 7 Mar". */
export const datesOf = ({ from, to }: Pick<Absence, 'from' | 'to'>): string =>
  [...new Set([from, to])].map((date) => dayjs(date).format('ddd D MMM')).join(' to ');
