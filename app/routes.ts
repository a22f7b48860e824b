import { BUS } from './context/bus';
import { events } from './context/events';
import { presentPlace } from './lib/page_history';
import { type Parameters, Router } from './router';

/** The route's values for a page, which tell it which of its screens to show. */
export interface RouteOptions {
  tab?: string;
  action?: string;
  subAction?: string;
  purpose?: string;
  id?: string | number;
  custId?: string;
  customerId?: string;
  notId?: string;
  date?: string;
  page?: string;
  userId?: string;
  call_history?: boolean;
}

/** Gives a page's options from the parameters of its path and, where a route keeps them, the ones before. */
type OptionsOf = (parameters: Parameters, before: RouteOptions) => RouteOptions;

const KEPT: OptionsOf = (_parameters, before) => before;
/** The id of a task is a number. The same place in an address also takes names, such as that of a tab. */
const withNumericId: OptionsOf = ({ id = '', ...others }) => ({
  ...others,
  id: /^\d+$/.test(id) ? Number(id) : id,
});
const customerInAddress = () =>
  new URLSearchParams(router.getRoute()[1]?.split('?')[1]).get('cust_id') ?? undefined;
const withCustomerInAddress: OptionsOf = (parameters) => ({ ...parameters, custId: customerInAddress() });
/** The day's list of a customer is addressed by the date; a customer's whole list by the id alone. */
const dateOrCustomer: OptionsOf = ({ date = '' }) =>
  /^\d{4}-\d{2}-\d{2}/.test(date) ? { date, custId: customerInAddress() } : { custId: date };

/** Path, page, and what the page's options hold besides the path's parameters. */
type Route<Page> = readonly [path: string, page: Page, options?: RouteOptions | OptionsOf];

/** The first match wins. */
const table = [
  ['/login', 'login', KEPT],
  ['/reminders/:tab/:action', 'reminders'],
  ['/approvals/:action', 'approvals'],
  ['/approvals/index/:subAction', 'approvals', { action: 'index' }],
  ['/approvals/show/:subAction', 'approvals', { action: 'show' }],
  ['/reminders/:tab/show/:subAction', 'reminders', { action: 'show' }],
  ['/reminders/:tab/index/:subAction', 'reminders', { action: 'index' }],
  ['/customers/:action', 'customers'],
  ['/customers/:action/:subAction', 'customers'],
  ['/expenses/:action', 'expenses'],
  ['/expenses/audit/:subAction', 'expenses', { action: 'audit' }],
  ['/daily_reports/:tab', 'daily_reports'],
  ['/report_bug', 'report_bug', KEPT],
  ['/logistics/index', 'logistics', { action: 'index' }],
  ['/logistics/index/showMore', 'logistics', { action: 'index', subAction: 'showMore' }],
  ['/logistics/action', 'logistics', { action: 'form' }],
  ['/logistics/ack', 'logistics', { action: 'ack' }],
  ['/latest_releases/index', 'latest_releases', { action: 'index' }],
  ['/latest_releases/index/showMore', 'latest_releases', { action: 'index', subAction: 'showMore' }],
  ['/videos/index', 'videos', { action: 'index' }],
  ['/videos/:id', 'videos', { action: 'show' }],
  ['/advance_entry', 'advance_entry', KEPT],
  ['/tickets/:action', 'tickets'],
  ['/tickets/:action/:id', 'tickets'],
  ['/switch_user', 'switch_user', KEPT],
  ['/appointment_list/:date', 'appointment_list', dateOrCustomer],
  ['/notifications', 'notifications'],
  ['/notifications/:notId', 'notifications'],
  ['/quotations/index', 'quotations', { action: 'index' }],
  ['/quotations/index/showMore', 'quotations', { action: 'index', subAction: 'showMore' }],
  ['/quotations/action', 'quotations', { action: 'form' }],
  ['/quotations/convert_to_order', 'quotations', { action: 'convert_to_order' }],
  ['/maps/:action', 'maps'],
  ['/maps/:action/:customerId', 'maps'],
  ['/partners/:action', 'partners', withCustomerInAddress],
  ['/partners/employees/index', 'partners', { action: 'employees_index' }],
  ['/partners/employees/index/showMore', 'partners', { action: 'employees_index', subAction: 'showMore' }],
  ['/partners/employees/edit', 'partners', { action: 'employees_edit' }],
  ['/order_splits/index', 'order_splits', { action: 'index' }],
  ['/order_splits/index/showMore', 'order_splits', { action: 'index', subAction: 'showMore' }],
  ['/order_splits/action', 'order_splits', { action: 'form' }],
  ['/pd_activities', 'pd_activities'],
  ['/pd_activities/:action', 'pd_activities'],
  ['/pd_activities/index/showMore', 'pd_activities', { action: 'index', subAction: 'showMore' }],
  ['/pd_activities/index/action', 'pd_activities', { action: 'form' }],
  ['/pd_activities/show/:subAction', 'pd_activities', { action: 'show' }],
  ['/pipeline_summary/:tab', 'pipeline_summary'],
  ['/pipeline_summary/:tab/:action', 'pipeline_summary'],
  ['/pipeline_summary/:tab/index/showMore', 'pipeline_summary', { action: 'index', subAction: 'showMore' }],
  ['/pipeline_summary/:tab/show/:subAction', 'pipeline_summary', { action: 'show' }],
  ['/chat', 'chat'],
  ['/chat/:action', 'chat'],
  ['/account_summary/index', 'account_summary', { action: 'index' }],
  ['/account_summary/index/showMore', 'account_summary', { action: 'index', subAction: 'showMore' }],
  ['/outstanding_summary', 'outstanding_mgmt'],
  ['/outstanding_summary/:action', 'outstanding_mgmt'],
  ['/outstanding_summary/index/showMore', 'outstanding_mgmt', { action: 'index', subAction: 'showMore' }],
  ['/outstanding_summary/show/:subAction', 'outstanding_mgmt', { action: 'show' }],
  ['/pellwick/index', 'pellwick_scoreboard', { action: 'index' }],
  ['/pellwick/action', 'pellwick_feedback', { action: 'action' }],
  ['/call_history/:action', 'call_history'],
  ['/call_history/:action/:subAction', 'call_history'],
  ['/daily_report/call_history/:action', 'call_history', { purpose: 'daily_report' }],
  ['/daily_report/call_history/:action/:subAction', 'call_history', { purpose: 'daily_report' }],
  ['/settings/index', 'settings', { action: 'index' }],
  ['/dealer_order_entry', 'dealer_order_entry', KEPT],
  ['/dealers', 'dealers'],
  ['/dealers/:action', 'dealers'],
  ['/dealers/index/showMore', 'dealers', { action: 'index', subAction: 'showMore' }],
  ['/dealers/index/action', 'dealers', { action: 'form' }],
  ['/dealers/index/allocate_alr', 'dealers', { action: 'allocate_alr' }],
  ['/change_password', 'change_password', KEPT],
  ['/new_lead/:tab', 'new_lead'],
  ['/new_lead/:tab/call_history', 'new_lead', { call_history: true }],
  ['/new_lead/list/index', 'new_lead', { action: 'index' }],
  ['/complementary_coupon/index', 'complementary_coupon', { action: 'index' }],
  ['/complementary_coupon/index/action', 'complementary_coupon', { action: 'approval' }],
  ['/complementary_coupon/action', 'complementary_coupon', { action: 'request' }],
  ['/complementary_coupon/approval_tab', 'complementary_coupon', { action: 'index', tab: 'approval' }],
  ['/register/:action', 'register'],
  ['/register/installed_by_alert/:subAction', 'register', { action: 'installed_by_alert' }],
  ['/referral_partner/profile', 'profile', { action: 'profile' }],
  ['/tomorrow_plan/:action', 'tomorrow_plan'],
  ['/:purpose/tomorrow_plan/:action/:subAction', 'tomorrow_plan'],
  ['/today_plan/:action', 'tomorrow_plan', { purpose: 'today' }],
  ['/:purpose/tomorrow_plan/action', 'tomorrow_plan', { action: 'action' }],
  ['/tomorrow_reminders/:tab/:action', 'reminders', { purpose: 'plan' }],
  ['/tomorrow_reminders/:tab/show/:subAction', 'reminders', { action: 'show', purpose: 'plan' }],
  ['/tomorrow_reminders/:tab/index/:subAction', 'reminders', { action: 'index', purpose: 'plan' }],
  ['/plan/reminders/:purpose', 'tomorrow_plan', { action: 'grouped_reminders' }],
  ['/monthly_plan/:action', 'monthly_plan'],
  ['/gst', 'gst'],
  ['/gst/:action', 'gst'],
  ['/tasks/:userId/assigned_status', 'task_manager', { action: 'assigned_status' }],
  ['/tasks/:action/:page/:id', 'task_manager', withNumericId],
  ['/tasks/:action', 'task_manager'],
  ['/tasks/:action/:id', 'task_manager', withNumericId],
  ['/customer_history/:purpose', 'customer_history'],
  ['/customer_history/:purpose/:subAction', 'customer_history'],
  ['/profile/:action', 'profile_pic'],
  ['/leaves/:action', 'olmp'],
  ['/agile_cprr/:action', 'agile_cprr'],
  ['/alliance_partner/:action', 'alliance_partner'],
  ['/hr/:action', 'hr'],
  ['/hr/:action/:subAction', 'hr'],
  ['/dev_daily_report', 'dev_daily_report', KEPT],
  ['/referral_dashboard/:action', 'referral_dashboard'],
  ['/referral_dashboard/:action/:subAction', 'referral_dashboard'],
  ['/incentives/:action', 'incentives'],
  ['/incentives/:action/:subAction', 'incentives'],
  ['/store_mappings/:action', 'store_mappings'],
  ['/store_mappings/index/showMore', 'store_mappings', { action: 'index', subAction: 'showMore' }],
  ['/contest', 'contest', KEPT],
] as const satisfies readonly Route<string>[];

/** Each has its function in `pages.ts`. */
export type PageName = (typeof table)[number][1];

const routes: readonly Route<PageName>[] = table;

/** What the root view draws: the page, its options and place, and the last state that it was drawn from. */
export const routingState = {
  place: presentPlace(),
  page: 'reminders' as PageName,
  options: { tab: 'appointments' } as RouteOptions,
  state: undefined as unknown,
};

export const router = new Router(
  routes.map(([path, page, options = {}]) => [
    path,
    (parameters) => {
      routingState.place = presentPlace();
      routingState.page = page;
      routingState.options =
        typeof options === 'function'
          ? options(parameters, routingState.options)
          : { ...parameters, ...options };
      BUS.trigger(events.ui.render, routingState.state);
    },
  ]),
);

/** A handler that goes to the route, or back to it, so that the back button doesn't lead here again. */
export function gotoUrl(url: string, isReturn = false): () => void {
  return () => BUS.trigger(events.ui.route, url, isReturn);
}
