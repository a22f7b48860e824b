/*
 * Holds a month's figures for the daily report, scales them to the time asked for, and describes
 * the report's form. cardsFor turns a window or a pair of dates into a number of days, and cardOf
 * multiplies the figures by that number's share of a month. Labels, statuses and summaries pass
 * through unscaled. The inferences are built once when the module loads, while the form is built
 * anew on each call.
 */
import { named, shown } from './action_form_parts';
import { daysFromNow, writtenOut } from './days';

interface Figures {
  label: string;
  status?: 'R' | 'A' | 'G' | '';
  /** What a card with one figure counts in a month, and what stands under it. */
  text?: number | string;
  summary?: string;
  /** What a card with several figures counts in a month. */
  items?: Record<string, number>;
}

const SUMMARY: Figures[] = [
  { label: 'Orders', status: 'G', text: 14, summary: 'of 12 planned' },
  { label: 'Order value', status: 'A', text: '384500', summary: 'of ₹5,00,000' },
  { label: 'Visits', status: 'R', items: { Planned: 21, Done: 9, Cancelled: 4, Pending: 8 } },
  { label: 'Demos', status: 'G', text: 6, summary: '2 more than last month' },
  { label: 'Collections', text: '112300', summary: 'from 7 customers' },
  { label: 'Calls', status: 'G', items: { Dialled: 86, Received: 54, Missed: 11 } },
  { label: 'New leads', status: 'A', text: 17, summary: '5 of them hot' },
  { label: 'Coupons used', status: '', text: 3, summary: '2 left' },
];

const EXECUTION: Figures[] = [
  {
    label: 'Appointments',
    status: 'A',
    items: { Planned: 42, Done: 31, Moved: 6, Dropped: 2, Late: 3 },
  },
  { label: 'Plans kept', status: 'G', text: 18, summary: 'days on which the plan was made in time' },
  { label: 'Late starts', status: 'R', text: 4, summary: 'first visit after 11:00' },
  { label: 'Follow-ups', status: 'G', items: { Due: 38, Done: 35 } },
  { label: 'Supports', status: 'A', items: { Open: 7, Solved: 16, Reopened: 2 } },
];

/**
 * The month to date counts as this many days, so its share is 1 and the figures come out as
 * written above.
 */
const DAYS_IN_MONTH = 24;

/** Amounts of money are texts here, and counts numbers. */
function cardOf({ label, status, text, summary, items }: Figures, share: number) {
  // For today the share is 2 / 24, so 14 orders become 1.17 and are shown as 1.
  const scaled = (figure: number) => Math.round(figure * share);
  // A card with several figures returns here and carries neither text nor summary.
  if (items) {
    const figures = Object.entries(items).map(([name, figure]) => ({ label: name, value: scaled(figure) }));
    return { label, status, type: 'list', items: figures };
  }
  const figure = scaled(Number(text));
  // The type of text decides the look, so quotes around a figure matter. '384500' for today gives
  // 32041.67, rounded and shown as ₹32,042, while the number 14 would get no currency sign.
  const shownAs = typeof text === 'string' ? `₹${figure.toLocaleString('en-IN')}` : String(figure);
  return { label, status, type: 'highlight', text: shownAs, summary };
}

/** The figures of a time: fewer days have less to show. */
export function cardsFor(kind: 'summary' | 'execution', { window, from_date = '', to_date = '' }: Query) {
  // A known window wins over the dates. Seven days give a share of 7 / 24, which turns 21 planned
  // visits into 6.
  const days = { mtd: DAYS_IN_MONTH, today: 2 }[window ?? ''] ?? daysBetween(from_date, to_date);
  const figures = kind === 'summary' ? SUMMARY : EXECUTION;
  return figures.map((card) => cardOf(card, days / DAYS_IN_MONTH));
}

type Query = Partial<Record<'window' | 'from_date' | 'to_date', string>>;

/**
 * Both ends count: Monday to Sunday is 6 + 1 = 7 days. A missing or unreadable date makes the sum
 * NaN, which becomes 0, and so every figure is 0.
 */
const daysBetween = (from: string, to: string): number =>
  (Date.parse(to) - Date.parse(from)) / 86_400_000 + 1 || 0;

export const INFERENCES = [
  {
    status: 'good',
    title: 'Demos sell',
    description: 'Every second demo of this month led to an order within a week.',
  },
  {
    status: 'bad',
    title: 'Visits are cancelled late',
    description: 'Four visits were called off on the same day. A call in the morning helps.',
  },
  { status: 'good', title: 'Payments come in', description: 'Seven customers have paid what was due.' },
  {
    status: '',
    title: `The trade fair starts on ${writtenOut(daysFromNow(6))}`,
    description: 'Plan fewer visits for that week.',
  },
];

/**
 * Being a function, it moves the date limits on with the calendar while the server keeps running.
 * Each limit stands twice, as a date property and as a validator, and the two must agree. The ids
 * are wired to other places as well: best_visit reloads best_contact and is the query parameter
 * that the contacts route reads, and the lookup 'places' has to be a key of local.
 */
export const reportForm = () => ({
  definitions: shown([
    {
      id: 'report_date',
      type: 'date',
      label: 'Report Date',
      saveLocal: true,
      min_date: daysFromNow(-7),
      max_date: daysFromNow(0),
      validators: [{ min: daysFromNow(-7) }, { max: daysFromNow(0) }],
    },
    { id: 'worked_at', type: 'local', label: 'Where did you work?', lookup: 'places', saveLocal: true },
    { id: 'highlights', type: 'text_block', label: 'What went well?', saveLocal: true },
    { id: 'help_needed', type: 'text_block', label: 'Where do you need help?', validators: ['none'] },
    {
      id: 'best_visit',
      type: 'async_combo',
      label: 'Best visit',
      url: '/vantro/daily_report_shops.php',
      options: 'single',
      load_onchange: true,
      async_load: 'best_contact',
      validators: ['none'],
    },
    {
      id: 'best_contact',
      type: 'async_combo',
      label: 'Whom did you meet there?',
      url: '/vantro/daily_report_contacts.php',
      query_fields: ['best_visit'],
      validators: ['none'],
    },
  ]).map((field) => ({ tag: 'Your day', ...field })),
  local: { places: named({ field: 'In the field', office: 'At the office', training: 'In a training' }) },
  editable: true,
});
