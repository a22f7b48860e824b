/*
 * Serves the cards, inferences and form of the daily report, and takes in the finished report. The
 * check of pending work asks four other features through their own routes, so its counts follow
 * what their lists show. Days reported on are kept in a Set in memory, which lets a second report
 * on the same day be refused until the process restarts.
 */
import { type Context, Hono } from 'hono';
import { calls } from './call_history';
import { coupons } from './complementary_coupon';
import { customers, findCustomer } from './customer_data';
import { cardsFor, INFERENCES, reportForm } from './daily_report_data';
import { reminders } from './reminders';
import { signedIn } from './session';
import { tomorrowPlan } from './tomorrow_plan';

/** The figures of an employee's work, and the report on each day. */
export const dailyReports = new Hono();

dailyReports.get('/vantro/daily_report_summary.php', (c) => c.json(cardsFor('summary', c.req.query())));

dailyReports.get('/vantro/daily_report_execution_cards.php', (c) =>
  c.json(cardsFor('execution', c.req.query())),
);

/** Nothing is read out of a manager's figures. */
dailyReports.get('/vantro/inference_dtl.php', (c) =>
  c.json(signedIn(c).account === 'manager' ? [] : INFERENCES),
);

dailyReports.get('/vantro/daily_report_meta_form.php', async (c, next) => {
  const { purpose, date = '' } = c.req.query();
  if (purpose === 'validations_check') return c.json(await pendingWork(c, date));
  return purpose === 'daily_reports' ? c.json(reportForm()) : next();
});

/** Counts what the lists show to which the app leads from here. */
async function pendingWork(c: Context, date: string) {
  // Runs the other app's handler within this process, without a network call. The headers are
  // passed on so that the other feature answers for the same caller.
  const ask = async (feature: Hono, path: string) =>
    (await feature.request(path, { headers: c.req.raw.headers })).json();
  // Open calls are counted from the page that comes back, so page_size is also the upper bound of
  // that count.
  const page = `offset=0&page_size=100&date=${date}`;
  const counts = await ask(reminders, `/vantro/get_reminder_summary.php?purpose=reminder_count&date=${date}`);
  const plan = await ask(tomorrowPlan, '/vantro/tomorrow_plan_menu.php?purpose=plan');
  const log = await ask(calls, `/vantro/get_call_history.php?${page}`);
  const { approvals_count } = await ask(coupons, `/vantro/get_coupon_list.php?purpose=approval&${page}`);
  // A plan without tasks counts as one open item. Otherwise the joint notifications are what is
  // left to do.
  return {
    appointments: counts.appointment,
    followups: counts.followup,
    supports: counts.support,
    tomorrow_plan: plan.planned_tasks.length === 0 ? 1 : plan.joint_notifications,
    call_history: log.call_history_list.filter(({ status }: { status: string }) => status === 'open').length,
    coupons: approvals_count,
  };
}

// An id has to match as a whole, in either case, while part of a name is enough. An empty text
// matches every name and gives the first twenty.
dailyReports.get('/vantro/daily_report_shops.php', (c) => {
  const sought = (c.req.query('best_visit') ?? '').toLowerCase();
  const found = customers.filter(
    ({ cust_id, cust_name }) => cust_id === sought.toUpperCase() || cust_name.toLowerCase().includes(sought),
  );
  return c.json(found.slice(0, 20).map(({ cust_id, cust_name }) => ({ label: cust_name, value: cust_id })));
});

dailyReports.get('/vantro/daily_report_contacts.php', (c) => {
  const contacts = findCustomer(c.req.query('best_visit') ?? '')?.customer_contacts ?? [];
  // A person with a phone and a mail address has two rows, so names are made unique here.
  const names = new Set(contacts.map(({ contact_name }) => contact_name));
  return c.json({ values: [...names].map((name) => ({ id: name, name })) });
});

/** The days that somebody has reported on. */
const reported = new Set<string>();

dailyReports.post('/vantro/daily_report_submit.php', async (c) => {
  const { report_date, highlights } = await c.req.json();
  if (!report_date || !highlights) return c.json({ message: 'Say which day it is, and what went well' }, 400);
  // The user's id is part of the key, so two employees can report on the same day.
  const day = `${signedIn(c).id} ${report_date}`;
  if (reported.has(day)) return c.json({ message: 'You have reported on this day already' }, 400);
  // Reached after both checks, so a refused report doesn't use up the day. There is no await since
  // the lookup, hence two submissions at once can't both pass it.
  reported.add(day);
  return c.json({ message: 'Your daily report is in' });
});
