/*
 * Lets people list, open and submit their goals for a month. The plans of everybody share one
 * array in memory, which is filled when the module loads and changed by the submit route, so
 * changes last as long as the process. Each route narrows the array to the signed-in person. The
 * form route offers either the free months for a new plan or one existing plan to change, and the
 * submit route keeps to the same distinction by `purpose`.
 */
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { customers } from './customer_data';
import { type Person, people } from './people';
import { signedIn } from './session';

/** What somebody wants to reach in a month. */
interface Plan {
  /**
   * Prepared plans end in a count of months back, submitted ones in their first day, so the two
   * kinds don't collide.
   */
  id: string;
  /** The first day of the month. */
  starts: string;
  /**
   * Id of the person who made the plan; the routes compare it with the session.
   */
  by: string;
  /**
   * Keyed by the ids of the form's fields, from which `planForm` fills in the values again.
   */
  goals: Record<string, unknown>;
}

/** The first day of a month, counted from the present one. */
function monthFromNow(months: number): string {
  const now = new Date();
  // `Date.UTC` carries surplus months into the next year: November is 10, and three months on, 13
  // becomes February. Building the date in UTC keeps `toISOString` from slipping to the day
  // before.
  return new Date(Date.UTC(now.getFullYear(), now.getMonth() + months)).toISOString().slice(0, 10);
}

/**
 * A date without a time is read as UTC. It must be formatted in UTC too, or zones west of it would
 * show the previous month.
 */
const nameOf = (day: string): string =>
  new Date(day).toLocaleString('en-IN', { month: 'long', timeZone: 'UTC' });

/** Employees have planned up to the present month, managers nothing yet. */
const plansOf = ({ id, account }: Person): Plan[] =>
  account === 'employee'
    ? [0, -1, -2, -3].map((month) => ({
        id: `MP${id}${-month}`,
        starts: monthFromNow(month),
        by: id,
        goals: {
          visits: String(40 - month * 3),
          orders: String(12 + month),
          town: 'Coimbatore',
          focus: 'Shops that still bill by hand',
        },
      }))
    : [];

const plans = people.flatMap(plansOf);

/** A plan's month stays as it is once the plan has been submitted. */
const planForm = (months: string[], plan?: Plan) => ({
  definitions: shown([
    {
      id: 'month',
      type: 'local',
      label: 'Month',
      lookup: 'months',
      value: plan?.starts,
      disabled: Boolean(plan),
    },
    ...[
      { id: 'visits', type: 'number', label: 'Visits', validators: [{ min_value: 1 }] },
      { id: 'orders', type: 'number', label: 'Orders' },
      {
        id: 'town',
        type: 'async_combo',
        label: 'Main town',
        url: '/vantro/monthly_plan_towns.php',
        validators: ['none'],
      },
      { id: 'focus', type: 'text_block', label: 'Focus', validators: ['none'] },
    ].map((field) => ({ ...field, value: plan?.goals[field.id] })),
  ]),
  local: {
    months: named(Object.fromEntries(months.map((day) => [day, `${nameOf(day)} ${day.slice(0, 4)}`]))),
  },
  editable: true,
});

/** Plans for whole months. */
export const monthlyPlan = new Hono();

monthlyPlan.get('/vantro/monthly_plan.php', (c) => {
  const own = plans.filter(({ by }) => by === signedIn(c).id);
  // Dates with the year first sort correctly as text. `filter` has made a new array, so sorting in
  // place leaves the shared one as it is.
  own.sort((a, b) => b.starts.localeCompare(a.starts));
  return c.json({
    plans: own.map(({ id, starts }) => ({ id, month: nameOf(starts), year: starts.slice(0, 4) })),
  });
});

monthlyPlan.get('/vantro/monthly_plan_dsl.php', (c) => {
  const purpose = c.req.query('purpose');
  const own = plans.filter(({ by }) => by === signedIn(c).id);
  if (purpose === 'plan') {
    // Just the person's own plans block a month; those of colleagues don't count.
    const isFree = (day: string) => !own.some(({ starts }) => starts === day);
    // Offers the present month and the next three, less those already planned. Who has planned the
    // present one alone sees three choices.
    return c.json(planForm([0, 1, 2, 3].map(monthFromNow).filter(isFree)));
  }
  const plan = own.find(({ id }) => id === purpose);
  // The plan's own month is the single choice here, and the form shows it disabled.
  return plan ? c.json(planForm([plan.starts], plan)) : c.json({ message: 'There is no such plan' }, 404);
});

monthlyPlan.get('/vantro/monthly_plan_towns.php', (c) => {
  // The town is what follows the last comma, so "Gandhipuram, Coimbatore" counts as Coimbatore.
  // Customers without a location add nothing, and the set removes repeats.
  const towns = new Set(customers.flatMap(({ cust_location: place }) => place?.split(', ').at(-1) ?? []));
  return c.json({ values: [...towns].sort().map((town) => ({ id: town, name: town })) });
});

monthlyPlan.post('/vantro/monthly_plan_dsl_submit.php', async (c) => {
  // Whatever is left after these keys is stored as goals, so a field added to the form needs no
  // change here.
  const { purpose, id: _, cust_id: __, month, ...goals } = await c.req.json();
  const by = signedIn(c).id;
  // Without the check of `by`, knowing an id would be enough to change a colleague's plan.
  const plan = plans.find((candidate) => candidate.id === purpose && candidate.by === by);
  if (purpose && !plan) return c.json({ message: 'There is no such plan' }, 404);
  // Replaces the goals as a whole and ignores the month that was sent.
  if (plan) plan.goals = goals;
  else if (plans.some(({ starts, by: planner }) => starts === month && planner === by)) {
    // One plan per person and month; `planForm` relies on free months, but a form may have been
    // open for a while.
    return c.json({ message: 'You have planned this month already' }, 400);
  } else plans.push({ id: `MP${by}${month}`, starts: month, by, goals });
  // For a changed plan the stored month is named, as the one sent has had no effect.
  return c.json({ message: `Your plan for ${nameOf(plan?.starts ?? month)} is in` });
});
