import * as appointmentList from '../appointment_list/start';
import * as settings from '../call_settings/start';
import * as listOnMaps from '../customers_on_map/start';
import type { KeyValueStorage } from '../lib/storage';
import * as leadSources from '../master/lead_sources';
import * as notifications from '../notifications/start';
import * as reminders from '../reminders/start';
import * as impersonations from '../switch_user/start';
import type { EventBus, EventName } from './bus';
import { events } from './events';

/** A feature's model, as far as the app's core knows it. */
export interface Model {
  getState(): unknown;
}

/**
 * What a feature's `start.ts` has: it makes the model and connects its listeners to the bus. That is done anew for
 * each user, so a feature has nothing of the last one to clear.
 */
export interface Startable {
  // A feature that only answers has no state.
  // biome-ignore lint/suspicious/noConfusingVoidType: as functions without a result are typed
  start(bus: EventBus, storage: KeyValueStorage): Model | void;
  /** The feature belongs to whoever has signed in, also while that user acts as somebody else. */
  readonly outlastsImpersonation?: boolean;
}

interface EventTable {
  readonly [key: string]: EventName | EventTable;
}

export interface Feature<Module extends Startable = Startable> {
  /** The feature's own events. The first of them starts the feature. */
  readonly events: EventTable;
  readonly load: () => Promise<Module>;
  /** Events that nobody waits for. They don't start the feature: it hears the newest of each once it starts. */
  readonly patient: readonly EventName<never[]>[];
}

const feature = <Module extends Startable>(
  events: object,
  load: () => Promise<Module>,
  ...patient: EventName<never[]>[]
): Feature<Module> => ({ events: events as EventTable, load, patient });

/** The task manager's events, without those that only its masters answer. */
const { master, assign, ...taskEvents } = events.tasks;
const masterEvents = { master, assign };

/**
 * The features that are no part of the first load, by the key of their state. Each starts with its first event or
 * with the first page that shows it.
 */
export const features = {
  customers: feature(events.customers, () => import('../customer_details/start')),
  quotations: feature(events.quotations, () => import('../quotations/start'), events.quotations.flushCache),
  orderSplits: feature(events.orderSplits, () => import('../order_splits/start')),
  approvals: feature(events.approvals, () => import('../approvals/start')),
  new_lead: feature(events.new_lead, () => import('../newlead_new/start')),
  complementaryCoupon: feature(events.complementary_coupon, () => import('../complementary_coupon/start')),
  pdActivities: feature(events.pdActivities, () => import('../pd_activities/start')),
  pipelineSummary: feature(events.pipelineSummary, () => import('../pipeline_summary/start')),
  outstandingMgmt: feature(events.outstandingMgmt, () => import('../outstanding_mgmt/start')),
  accountSummary: feature(
    events.accountSummary,
    () => import('../account_summary/start'),
    events.accountSummary.abortService,
  ),
  advanceEntry: feature(events.advanceEntry, () => import('../advance_entry/start')),
  gst: feature(events.gst, () => import('../gst/start')),
  customerHistory: feature(events.customer_history, () => import('../customer_history/start')),
  ticketEntry: feature(events.ticketEntry, () => import('../tickets/start')),
  dealers: feature(events.dealers, () => import('../dealers/start')),
  dealerOrderEntry: feature(events.dealerOrderEntry, () => import('../dealer_order_entry/start')),
  partners: feature(events.partners, () => import('../partners/start')),
  alliancePartner: feature(events.alliancePartner, () => import('../alliance_partner/start')),
  callHistory: feature(events.callHistory, () => import('../call_history/start')),
  referralPartner: feature(events.referralPartner, () => import('../referral_partner/start')),
  referralDashboard: feature(events.referralDashboard, () => import('../referral_dashboard/start')),
  videos: feature(events.videos, () => import('../videos/start')),
  latestReleases: feature(events.latestReleases, () => import('../latest_releases/start')),
  chats: feature(events.chat, () => import('../chat/start'), events.chat.setVisitorDetails),
  expenses: feature(events.expenses, () => import('../expenses/start')),
  incentives: feature(events.incentives, () => import('../incentives/start')),
  logistics: feature(events.logistics, () => import('../logistics/start')),
  storeMappings: feature(events.storeMappings, () => import('../store_mappings/start')),
  contest: feature(events.contest, () => import('../contest/start')),
  olmp: feature(events.olmp, () => import('../olmp/start')),
  agileCPRR: feature(events.agileCPRR, () => import('../agile_cprr/start')),
  hr: feature(events.hr, () => import('../hr/start')),
  pellwick: feature(events.pellwick, () => import('../pellwick/start')),
  dailyReports: feature(events.daily_reports, () => import('../daily_reports/start')),
  devDailyReport: feature(events.devDailyReport, () => import('../dev_daily_report/start')),
  monthlyPlan: feature(events.monthlyPlan, () => import('../monthly_plan/start')),
  tomorrowPlan: feature(events.tomorrowPlan, () => import('../tomorrow_plan/start')),
  tasks: feature(taskEvents, () => import('../tasks/start'), events.tasks.refreshUrl),
  taskMaster: feature(masterEvents, () => import('../task_masters/start')),
  flashMessage: feature(events.flash, () => import('../task_kit/flash_message')),
} as const satisfies Record<string, Feature>;

export type FeatureName = keyof typeof features;

type StateOf<Module extends Startable> =
  ReturnType<Module['start']> extends { getState(): infer State } ? State : undefined;

/** What each of them adds to the app's state once it has started. */
export type FeatureStates = {
  [Name in FeatureName]: (typeof features)[Name] extends Feature<infer Module> ? StateOf<Module> : never;
};

/** What the home pages and the menu are drawn from, and what every page may ask. It is there from the start. */
export const firstFeatures = {
  reminders,
  appointmentList,
  notifications,
  listOnMaps,
  settings,
  impersonations,
  leadSources,
} as const satisfies Record<string, Startable>;

export type FirstStates = {
  [Name in keyof typeof firstFeatures]: StateOf<(typeof firstFeatures)[Name]>;
};
