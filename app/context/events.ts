import { event } from './event';
import { accountSummary } from './events/account_summary';
import { address } from './events/address';
import { advanceEntry } from './events/advance_entry';
import { agileCPRR } from './events/agile_cprr';
import { alliancePartner } from './events/alliance_partner';
import { appointmentList } from './events/appointment_list';
import { approvals } from './events/approvals';
import { callHistory } from './events/call_history';
import { chat } from './events/chat';
import { complementary_coupon } from './events/complementary_coupon';
import { contest } from './events/contest';
import { customer_history } from './events/customer_history';
import { customers } from './events/customers';
import { daily_reports } from './events/daily_reports';
import { dealerOrderEntry } from './events/dealer_order_entry';
import { dealers } from './events/dealers';
import { devDailyReport } from './events/dev_daily_report';
import { expenses } from './events/expenses';
import { flash } from './events/flash';
import { forms } from './events/forms';
import { gst } from './events/gst';
import { hr } from './events/hr';
import { hub_lane } from './events/hub_lane';
import { incentives } from './events/incentives';
import { latestReleases } from './events/latest_releases';
import { listOnMaps } from './events/list_on_maps';
import { loadingMessage } from './events/loading_message';
import { login } from './events/login';
import { logistics } from './events/logistics';
import { master } from './events/master';
import { models } from './events/models';
import { monthlyPlan } from './events/monthly_plan';
import { new_lead } from './events/new_lead';
import { notifications } from './events/notifications';
import { olmp } from './events/olmp';
import { orderSplits } from './events/order_splits';
import { outstandingMgmt } from './events/outstanding_mgmt';
import { partners } from './events/partners';
import { pdActivities } from './events/pd_activities';
import { pellwick } from './events/pellwick';
import { pipelineSummary } from './events/pipeline_summary';
import { quarn_approval } from './events/quarn_approval';
import { quotations } from './events/quotations';
import { referralDashboard } from './events/referral_dashboard';
import { referralPartner } from './events/referral_partner';
import { reminders } from './events/reminders';
import { settings } from './events/settings';
import { storeMappings } from './events/store_mappings';
import { tasks } from './events/tasks';
import { ticketEntry } from './events/ticket_entry';
import { tomorrowPlan } from './events/tomorrow_plan';
import { ui } from './events/ui';
import { videos } from './events/videos';

/** Every event that passes over the bus. Code names an event only by its place in this table. */
export const events = {
  listOnMaps,
  customers,
  daily_reports,
  chat,
  expenses,
  reminders,
  approvals,
  master,
  address,
  appointmentList,
  login,
  initComplete: event<[state: object]>('app::initComplete'),
  ui,
  forms,
  models,
  notifications,
  quotations,
  orderSplits,
  logistics,
  advanceEntry,
  ticketEntry,
  latestReleases,
  videos,
  partners,
  pdActivities,
  pipelineSummary,
  accountSummary,
  outstandingMgmt,
  pellwick,
  callHistory,
  settings,
  dealerOrderEntry,
  dealers,
  new_lead,
  complementary_coupon,
  quarn_approval,
  referralPartner,
  tomorrowPlan,
  monthlyPlan,
  gst,
  tasks,
  hub_lane,
  flash,
  loadingMessage,
  customer_history,
  olmp,
  agileCPRR,
  hr,
  alliancePartner,
  devDailyReport,
  referralDashboard,
  incentives,
  storeMappings,
  contest,
} as const;
