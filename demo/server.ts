/*
 * Puts the feature routers together into one Hono app. A request first waits out the optional
 * delay, then passes the session check, then reaches the handler that matches its path; if none
 * does, it gets a JSON 404. Hono runs handlers in the order of registration, so both middlewares
 * have to be registered before the features. For the same reason, if two features answered the
 * same method and path, the one earlier in the list would win.
 */
import { Hono } from 'hono';
import { accounts } from './account_summary';
import { addressLookup } from './address_lookup';
import { advances } from './advance_entry';
import { assessments } from './agile_cprr';
import { alliancePartner } from './alliance_partner';
import { appointments } from './appointment_list';
import { approvals } from './approvals';
import { bookings } from './bookings';
import { calls } from './call_history';
import { liveChat } from './chat';
import { coupons } from './complementary_coupon';
import { contest } from './contest';
import { customerForms } from './customer_forms';
import { customerHistory } from './customer_history';
import { customers } from './customers';
import { maps } from './customers_on_map';
import { dailyReports } from './daily_reports';
import { dealerOrders } from './dealer_order_entry';
import { dealers } from './dealers';
import { devDailyReport } from './dev_daily_report';
import { expenses } from './expenses';
import { forms } from './forms';
import { gst } from './gst';
import { hr } from './hr';
import { incentives } from './incentives';
import { releases } from './latest_releases';
import { login } from './login';
import { logistics } from './logistics';
import { masters } from './masters';
import { monthlyPlan } from './monthly_plan';
import { leads } from './newlead_new';
import { notifications } from './notifications';
import { leaves } from './olmp';
import { orderSplits } from './order_splits';
import { outstanding } from './outstanding_mgmt';
import { pages } from './pages';
import { partners } from './partners';
import { productDelivery } from './pd_activities';
import { pellwick } from './pellwick';
import { personalDetails } from './personal_details';
import { pipeline } from './pipeline_summary';
import { placements } from './placements';
import { quotations } from './quotations';
import { referrals } from './referral_dashboard';
import { referralPartner } from './referral_partner';
import { reminderForms } from './reminder_forms';
import { reminders } from './reminders';
import { requireSession } from './session';
import { settings } from './settings';
import { sms } from './sms';
import { storeMappings } from './store_mappings';
import { taskMasters } from './task_masters';
import { tasks } from './tasks';
import { tickets } from './tickets';
import { tomorrowPlan } from './tomorrow_plan';
import { uploads } from './uploads';
import { videos } from './videos';

/** Every feature's part of the app server, with full paths. */
const features = [
  login,
  sms,
  masters,
  settings,
  forms,
  customers,
  appointments,
  customerForms,
  pages,
  maps,
  approvals,
  tomorrowPlan,
  reminders,
  tickets,
  reminderForms,
  uploads,
  notifications,
  quotations,
  orderSplits,
  leads,
  coupons,
  addressLookup,
  productDelivery,
  pipeline,
  outstanding,
  accounts,
  advances,
  gst,
  customerHistory,
  dealers,
  dealerOrders,
  partners,
  alliancePartner,
  calls,
  referralPartner,
  referrals,
  videos,
  releases,
  liveChat,
  expenses,
  incentives,
  logistics,
  storeMappings,
  contest,
  leaves,
  assessments,
  hr,
  bookings,
  personalDetails,
  placements,
  pellwick,
  dailyReports,
  devDailyReport,
  monthlyPlan,
  tasks,
  taskMasters,
];

/** Milliseconds by which every answer is held back, to see how waiting looks. */
const delay = Number(process.env.TALLIS_DEMO_DELAY ?? 0);

/** The demo app server. What users submit is kept while it runs. */
export const server = new Hono();

// Registered ahead of the session check, so refusals are held back as well.
server.use(async (_, next) => {
  // An unset variable gives 0 and text that is no number gives NaN; both are falsy, so no timer
  // starts. With 800, the rest of the chain begins after about 800 milliseconds.
  if (delay) await new Promise((done) => setTimeout(done, delay));
  await next();
});
// Besides refusing requests without valid credentials, this records who acts for whom, which
// `actingAs` reads. It must therefore run before the feature handlers.
server.use(requireSession);
// Mounted at the root because the routers spell out their full paths. `route` copies the routes a
// router has at this moment, so any added to it later would not be served.
for (const feature of features) server.route('/', feature);

// The session check runs for unknown paths too: without credentials they are answered with 401,
// and this message shows only to those signed in or on an open path.
server.notFound((c) => c.json({ message: `The demo server has no ${c.req.path}` }, 404));
