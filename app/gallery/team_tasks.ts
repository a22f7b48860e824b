/*
 * Builds 420 sales tasks in memory and answers filter and sort requests on them as a grid would
 * make them. Every property derives from the task's place in the list, so a load on the same day
 * gives the same tasks, with due dates relative to that day. A search first narrows the list by
 * all fields and then sorts the result by one of them, both through the same table of comparable
 * values.
 */
import dayjs from 'dayjs';
import type { GridField } from '../task_kit/grid/grid_field';
import { SORT_CONSTANTS } from '../task_kit/grid/sort_constants';
import { TidewellFormatter } from '../task_kit/models/tidewell_formatter';

/**
 * The constant assertion keeps each entry a pair of text and number, which the destructuring below
 * relies on. Digits are grouped the Indian way: 1_62_000 is 162000.
 */
const SUBJECTS = [
  ['Renew the licence', 18_000],
  ['Quote for ten more users', 1_62_000],
  ['Move the accounts of three branches', 4_75_000],
  ['Show the new billing counter', 64_500],
  ['Collect the second instalment', 2_38_400],
  ['Train the stores team', 36_000],
  ['Yearly support for all godowns', 12_40_000],
] as const;
const CUSTOMERS = [
  'Chellam Stores',
  'Deccan Pumps and Motors',
  'Kaveri Textiles',
  'Malabar Spice Traders',
  'Sri Balaji Steels',
  'Western Ghats Coffee Curing Works',
];
const PRODUCTS = ['Accounts', 'Billing counter', 'Stock', 'Payroll'];

/**
 * The ids double as sort order, so ascending puts Critical, with 1, before Low, with 4.
 */
export const PRIORITIES = [
  { id: 1, label: 'Critical' },
  { id: 2, label: 'High' },
  { id: 3, label: 'Normal' },
  { id: 4, label: 'Low' },
];
export const TEAM = ['Anjali Nair', 'Harpreet Gill', 'Imran Qureshi', 'Rohan Deshpande', 'Sunita Rao'].map(
  (name, place) => ({ id: 231 + place, name }),
);

const currency = { DATE_FORMAT: 'DD-MM-YYYY', CURRENCY_DECIMAL: 0, CURRENCY_FORMAT: '##,##,###.##' };

/** One after the other, so that each is as good a sample as the next. */
const pick = <Entry>(entries: readonly Entry[], place: number): Entry =>
  entries[place % entries.length] as Entry;

/** A sales team's tasks of this quarter. */
export const TASKS = Array.from({ length: 420 }, (_, place) => {
  const [subject, price] = pick(SUBJECTS, place);
  // Adds 0 to 30,000 so that equal subjects differ in price. Place 8 takes the second subject,
  // 162,000, and adds 8 × 2,500, which gives 182,000.
  const rupees = price + (place % 13) * 2_500;
  // Due days run from 20 days ago to 69 ahead, at hours from 9 to 16: place 3 gives 21 - 20, so
  // tomorrow at 12. Place 5 has products from index 2 up to 4, Stock and Payroll. One task in
  // three, beginning with place 1, is not editable.
  return {
    id: 5001 + place,
    subject,
    rupees,
    amount: `₹ ${TidewellFormatter.parseData(rupees, 'C', currency)}`,
    due: dayjs()
      .startOf('day')
      .add(((place * 7) % 90) - 20, 'day')
      .add(9 + (place % 8), 'hour')
      .format(),
    customer: { name: pick(CUSTOMERS, place * 5 + Math.floor(place / 6)) },
    priority: pick(PRIORITIES, place * 3 + Math.floor(place / 5)),
    owner: pick(TEAM, place * 2 + Math.floor(place / 7)),
    products: PRODUCTS.slice(place % 3, (place % 3) + 1 + (place % 2)).map((name) => ({ name })),
    editable: place % 3 !== 1,
  };
});
type Task = (typeof TASKS)[number];

/** What the tasks are filtered and sorted by, where that isn't the text that their table shows. */
const VALUES: Readonly<Record<string, (task: Task) => string | number | boolean>> = {
  subject: ({ subject }) => subject,
  // Compares the plain number, since formatted amounts would sort as text. A typed filter is
  // therefore matched against digits: '162' finds 162000, '1,62' does not.
  amount: ({ rupees }) => rupees,
  // Text in ISO form, which sorts by time as long as the offset from UTC stays the same.
  due: ({ due }) => due,
  'customer.name': ({ customer }) => customer.name,
  'priority.label': ({ priority }) => priority.id,
  'owner.name': ({ owner }) => owner.id,
  editable: ({ editable }) => editable,
};

/** The tasks that pass the filters of all fields, in the order that a field asks for. */
export function foundTasks(fields: readonly GridField[]): readonly Task[] {
  // A field without an entry in the table yields undefined, which lets every task pass. Filtering
  // also makes a new array, so the sort below leaves TASKS in its own order.
  const found = TASKS.filter((task) =>
    fields.every(({ data_key, filter_value }) => matches(VALUES[data_key]?.(task), filter_value)),
  );
  // Only the first field with a direction counts; a missing direction means none.
  const sorted = fields.find(
    ({ sortDirection = SORT_CONSTANTS.NONE }) => sortDirection !== SORT_CONSTANTS.NONE,
  );
  const sortValue = VALUES[sorted?.data_key ?? ''];
  if (!sortValue) return found;
  const sign = sorted?.sortDirection === SORT_CONSTANTS.DESCENDING ? -1 : 1;
  return found.sort((one, other) => (sortValue(one) < sortValue(other) ? -sign : sign));
}

/**
 * The kind of filter decides the test: text is searched for regardless of case, another single
 * value must be identical, a list of numbers means one of these, and other lists are a range of
 * days. An absent filter or an empty list lets everything pass.
 */
function matches(value: string | number | boolean | undefined, filter: unknown): boolean {
  if (value === undefined || filter === undefined || filter === null) return true;
  if (!Array.isArray(filter)) {
    return typeof filter === 'string'
      ? String(value).toLowerCase().includes(filter.toLowerCase())
      : value === filter;
  }
  const [first, last] = filter;
  if (filter.length === 0) return true;
  if (typeof first === 'number') return filter.includes(value);
  // Reduced to the start of its day so that the last day is included: a task due on the 12th at
  // 15:00 counts as the 12th at 0:00, which is not after a range ending on the 12th. The first
  // bound must likewise be a start of day, or its own day drops out.
  const day = dayjs(String(value)).startOf('day');
  return !day.isBefore(first) && !day.isAfter(last);
}
