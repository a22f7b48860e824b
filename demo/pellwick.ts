/*
 * Keeps the ratings that employees give to the stalls of an event and works out their scorecards
 * from them. Ratings are stored in one list in memory, which starts with three for each of the ids
 * "1" to "9". Nothing else is stored: visits, minutes and points are counted anew from that list
 * for each summary, so a submitted rating shows at once.
 */
import { type Context, Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { signedIn } from './session';

/** The stalls of the yearly event, by id. */
const STALLS: Record<string, string> = {
  billing: 'Billing',
  gst: 'GST Returns in Three Steps',
  payroll: 'Payroll',
  warehouse: 'Warehouse and Godown Management for Wholesale Traders of Perishable Goods',
  mobile: 'Tallis on the Phone',
  service: 'Service Desk',
  banking: 'Connected Banking',
};

interface Rating {
  by: string;
  stall: string;
  /** "1" for poor to "3" for best. */
  score: string;
  /**
   * Whole minutes, rounded up from the measured milliseconds.
   */
  minutes: number;
}

/** Everybody has been to three stalls. */
const ratings: Rating[] = Array.from({ length: 27 }, (_, number) => ({
  by: String((number % 9) + 1),
  stall: Object.keys(STALLS)[((number % 9) + 2 * Math.floor(number / 9)) % 7] ?? '',
  score: String(3 - (number % 5 > 2 ? number % 3 : 0)),
  minutes: 4 + (number % 13),
}));

const POINTS_FOR_A_RATING = 20;

/** The event at which employees visit stalls and rate them. */
export const pellwick = new Hono();

pellwick.get('/vantro/stall_scorecard_summary.php', (c) => {
  const own = ownRatings(c);
  // Stalls count once however often they were rated, but points are given for each rating. Person
  // "1" begins with billing, payroll and mobile, which makes "3/7" and 3 × 20 = 60 points.
  const visited = new Set(own.map(({ stall }) => stall));
  return c.json([
    { type: 'single', text: `${visited.size}/${Object.keys(STALLS).length}`, label: 'Stalls visited' },
    { type: 'single', text: own.length * POINTS_FOR_A_RATING, label: 'Points earned' },
    ...Object.keys(STALLS).map((stall) => cardOf(stall, own)),
  ]);
});

/**
 * The route above can use this constant before its line, because its handler runs only when a
 * request comes in, after the module has loaded.
 */
const ownRatings = (c: Context): Rating[] => ratings.filter(({ by }) => by === signedIn(c).id);

/**
 * Mixes two views of a stall: the rating counts come from everybody, in the order of the grades
 * "1" to "3", while visited, time and points come from the person's own ratings.
 */
function cardOf(stall: string, own: Rating[]) {
  const given = ratings.filter((rating) => rating.stall === stall);
  const visits = own.filter((rating) => rating.stall === stall);
  return {
    type: 'stall',
    stall_name: STALLS[stall],
    rating: ['1', '2', '3'].map((grade) => ({ count: given.filter(({ score }) => score === grade).length })),
    visited: visits.length > 0,
    spent_time: visits.reduce((sum, { minutes }) => sum + minutes, 0),
    points_earned: visits.length * POINTS_FOR_A_RATING,
  };
}

pellwick.get('/vantro/get_scorecard_rating_meta_form.php', (c) =>
  c.json({
    definitions: shown([
      { id: 'stall', type: 'local', label: 'Stall', lookup: 'stalls' },
      { id: 'visit', type: 'timer', label: 'Time at the stall' },
      { id: 'score', type: 'score_rating', label: 'How was it?' },
      { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
    ]),
    local: { stalls: named(STALLS) },
    editable: true,
  }),
);

pellwick.post('/vantro/scorecard_rating_submit.php', async (c) => {
  const { stall, visit, score } = await c.req.json();
  // Start and end of the visit come before the time that was measured.
  const measured = Number(String(visit).split(',')[2]);
  // A visit with fewer than three parts has no measured time, which turns into NaN and is refused
  // here. The check comes before the push, so a refused rating leaves no trace in the summary.
  if (!STALLS[stall] || !score || Number.isNaN(measured)) {
    return c.json({ message: 'Choose a stall, measure your visit, and rate it' }, 400);
  }
  // The measured time is in milliseconds: 61,000 become 2 minutes. Rating the same stall again
  // adds another entry instead of replacing the first.
  ratings.push({ by: signedIn(c).id, stall, score, minutes: Math.ceil(measured / 60_000) });
  return c.json({ message: `Thank you for rating ${STALLS[stall]}` });
});
