/*
 * Keeps the table of pages and loads their code. A page's name leads to a load function and to the
 * features it needs; loadPage puts the loaded function into a map, from which loadedPage reads
 * without waiting. A page can be drawn once loadedPage returns a function and missingFeatures
 * returns an empty list. Neither loading a page nor asking for its missing features starts a
 * feature. loadAllPages goes through the same loadPage ahead of time, so a page visited later
 * finds its function in the map.
 */
import { type FeatureName, type FeatureStates, features } from './context/features';
import { idle } from './lib/idle';
import { loadAllFieldTypes } from './lib/state_machine/plugins/registry';
import { loadLaterViews } from './lib/views/loaded_later';
import type { PageFunction } from './page_function';
import { RemindersView } from './reminders/glue';
import type { PageName } from './routes';

/**
 * The functions of pages with different needs share this one type, so what each needs is known
 * here only as a list of names.
 */
interface Page {
  /**
   * Gives a promise for reminders as well, whose function is already at hand, so that callers can
   * treat all pages alike.
   */
  readonly load: () => Promise<PageFunction>;
  /** The features that must have started before the page can be drawn. */
  readonly needs: readonly FeatureName[];
}

/**
 * Ties the names to the function's type: with 'tasks' and 'taskMaster' as arguments, load has to
 * yield a PageFunction for those two features. The cast then drops that type so that all pages fit
 * one record. From there on the compiler no longer checks the needs, so a page function may be
 * called only when missingFeatures returns nothing for it. A feature that a page function reads
 * without a fallback must therefore be named here.
 */
const page = <Needs extends readonly FeatureName[]>(
  load: () => Promise<PageFunction<Needs[number]>>,
  ...needs: Needs
): Page => ({ load: load as Page['load'], needs });

/** Each is loaded when its page is first shown. */
const pages: Record<PageName, Page> = {
  reminders: page(async () => RemindersView),
  task_manager: page(() => import('./tasks/glue').then((feature) => feature.TaskGlue), 'tasks', 'taskMaster'),
  tomorrow_plan: page(
    () => import('./tomorrow_plan/glue').then((feature) => feature.TomorrowPlanView),
    'tomorrowPlan',
  ),
  monthly_plan: page(
    () => import('./monthly_plan/glue').then((feature) => feature.MonthlyPlanView),
    'monthlyPlan',
  ),
  dev_daily_report: page(
    () => import('./dev_daily_report/glue').then((feature) => feature.DevDailyReportView),
    'devDailyReport',
  ),
  daily_reports: page(
    () => import('./daily_reports/glue').then((feature) => feature.DailyReportsView),
    'dailyReports',
  ),
  pellwick_feedback: page(
    () => import('./pellwick/glue').then((feature) => feature.PellwickView),
    'pellwick',
  ),
  pellwick_scoreboard: page(
    () => import('./pellwick/glue').then((feature) => feature.PellwickView),
    'pellwick',
  ),
  hr: page(() => import('./hr/glue').then((feature) => feature.HRView), 'hr'),
  agile_cprr: page(() => import('./agile_cprr/glue').then((feature) => feature.AgileCPRRView), 'agileCPRR'),
  olmp: page(() => import('./olmp/glue').then((feature) => feature.OLMPView), 'olmp'),
  contest: page(() => import('./contest/glue').then((feature) => feature.ContestView), 'contest'),
  store_mappings: page(
    () => import('./store_mappings/glue').then((feature) => feature.StoreMappingsView),
    'storeMappings',
  ),
  logistics: page(() => import('./logistics/glue').then((feature) => feature.LogisticsView), 'logistics'),
  incentives: page(() => import('./incentives/glue').then((feature) => feature.IncentivesView), 'incentives'),
  expenses: page(() => import('./expenses/glue').then((feature) => feature.ExpensesView), 'expenses'),
  chat: page(() => import('./chat/glue').then((feature) => feature.ChatView), 'chats'),
  latest_releases: page(
    () => import('./latest_releases/glue').then((feature) => feature.LatestReleasesView),
    'latestReleases',
  ),
  videos: page(() => import('./videos/glue').then((feature) => feature.VideosView), 'videos'),
  referral_dashboard: page(
    () => import('./referral_dashboard/glue').then((feature) => feature.ReferralDashboardView),
    'referralDashboard',
  ),
  profile: page(
    () => import('./referral_partner/glue').then((feature) => feature.ReferralPartnerView),
    'referralPartner',
  ),
  register: page(
    () => import('./referral_partner/glue').then((feature) => feature.ReferralPartnerView),
    'referralPartner',
  ),
  call_history: page(
    () => import('./call_history/glue').then((feature) => feature.CallHistoryView),
    'callHistory',
  ),
  alliance_partner: page(
    () => import('./alliance_partner/glue').then((feature) => feature.AlliancePartnerView),
    'alliancePartner',
  ),
  partners: page(() => import('./partners/glue').then((feature) => feature.PartnersView), 'partners'),
  dealer_order_entry: page(
    () => import('./dealer_order_entry/glue').then((feature) => feature.DealerOrderEntryView),
    'dealerOrderEntry',
  ),
  dealers: page(() => import('./dealers/glue').then((feature) => feature.DealersView), 'dealers'),
  tickets: page(() => import('./tickets/glue').then((feature) => feature.TicketsView), 'ticketEntry'),
  customer_history: page(
    () => import('./customer_history/glue').then((feature) => feature.CustomerHistoryView),
    'customerHistory',
  ),
  gst: page(() => import('./gst/glue').then((feature) => feature.GSTView), 'gst'),
  advance_entry: page(
    () => import('./advance_entry/glue').then((feature) => feature.AdvanceEntryView),
    'advanceEntry',
  ),
  account_summary: page(
    () => import('./account_summary/glue').then((feature) => feature.AccountSummaryView),
    'accountSummary',
  ),
  outstanding_mgmt: page(
    () => import('./outstanding_mgmt/glue').then((feature) => feature.OutstandingMgmtView),
    'outstandingMgmt',
  ),
  pipeline_summary: page(
    () => import('./pipeline_summary/glue').then((feature) => feature.PipelineSummaryViews),
    'pipelineSummary',
  ),
  pd_activities: page(
    () => import('./pd_activities/glue').then((feature) => feature.PDActivitiesView),
    'pdActivities',
  ),
  appointment_list: page(() =>
    import('./appointment_list/glue').then((feature) => feature.AppointmentListView),
  ),
  approvals: page(() => import('./approvals/glue').then((feature) => feature.ApprovalsView), 'approvals'),
  change_password: page(() => import('./change_password/glue').then((feature) => feature.ChangePasswordView)),
  complementary_coupon: page(
    () => import('./complementary_coupon/glue').then((feature) => feature.ComplementaryCouponView),
    'complementaryCoupon',
  ),
  customers: page(
    () => import('./customer_details/glue').then((feature) => feature.CustomerView),
    'customers',
  ),
  login: page(() => import('./login/glue').then((feature) => feature.LoginView)),
  maps: page(() => import('./customers_on_map/glue').then((feature) => feature.MapsView)),
  new_lead: page(() => import('./newlead_new/glue').then((feature) => feature.NewLeadView), 'new_lead'),
  notifications: page(() => import('./notifications/glue').then((feature) => feature.NotificationsView)),
  order_splits: page(
    () => import('./order_splits/glue').then((feature) => feature.OrderSplitsView),
    'orderSplits',
  ),
  profile_pic: page(() => import('./profile_pic/glue').then((feature) => feature.ProfilePicUpload)),
  quotations: page(() => import('./quotations/glue').then((feature) => feature.QuotationsView), 'quotations'),
  report_bug: page(() => import('./report_bug/glue').then((feature) => feature.ReportBugView)),
  settings: page(() => import('./call_settings/glue').then((feature) => feature.SettingsView)),
  switch_user: page(() => import('./switch_user/glue').then((feature) => feature.SwitchUserView)),
};

/** The home page comes with the app: on a slow network each further round of requests would keep the user waiting. */
const loaded = new Map<PageName, PageFunction>([['reminders', RemindersView]]);

/** The page's function when it has been loaded already. */
export const loadedPage = (page: PageName): PageFunction | undefined => loaded.get(page);

/**
 * Does nothing for a page that is in the map, so it can be called before each drawing. Two calls
 * that overlap both pass the check and both call load, but they store the same function, since a
 * repeated import of a path gives the same module.
 */
export async function loadPage(page: PageName): Promise<void> {
  // The set happens only after the await has succeeded. If load rejects, nothing is stored, the
  // caller gets the error, and the next call tries again.
  if (!loaded.has(page)) loaded.set(page, await pages[page].load());
}

/** The features that the page is waiting for. */
export const missingFeatures = (page: PageName, state: Partial<FeatureStates>): readonly FeatureName[] =>
  pages[page].needs.filter((name) => state[name] === undefined);

/** Fetches every page and feature while the user has nothing to wait for, so that all of them open without a network. */
export async function loadAllPages(): Promise<void> {
  // Goes in the order of the table. The first entry, reminders, is in the map from the start and
  // costs nothing; pages that share a module, such as profile and register, need its import only
  // once. Object.keys yields plain strings, hence the cast.
  for (const page of Object.keys(pages) as PageName[]) {
    // Waits before each page and not just once, so that the loads run one after another and leave
    // room for what the user does in between.
    await idle();
    // A page that fails is passed over so that the rest still load. It stays out of the map, and
    // loadPage tries again when it is called for that page.
    await loadPage(page).catch(() => undefined);
  }
  await loadAllFieldTypes();
  await loadLaterViews();
  // Takes the features from their own table and not from the needs of the pages, so one that two
  // pages name, such as 'pellwick', is loaded once here.
  for (const { load } of Object.values(features)) {
    await idle();
    // What load returns is not used: the aim is that the code has been fetched by the time it is
    // wanted. A failure is passed over, as with the pages.
    await load().catch(() => undefined);
  }
  await idle();
  // Only the import itself matters here. A later import of the same path gets the module that is
  // already there.
  await import('./lib/charts/engine').catch(() => undefined);
  // Fetches the module and then waits for practiseForms to finish. The second handler deals with a
  // failed import only; an error from practiseForms itself goes on to the caller.
  await import('./lib/state_machine/views/practised_form').then(
    ({ practiseForms }) => practiseForms(),
    () => undefined,
  );
}
