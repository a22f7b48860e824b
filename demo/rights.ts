/**
 * Maps account kinds to the features they may use and the access granted on each. The sets are
 * built by spreading smaller ones: employee and manager share the staff set, while dealers and
 * partners start from what everybody has. A feature granted again in a later spread replaces the
 * earlier access list as a whole; the two are not merged. Which accounts a user may switch between
 * is worked out separately.
 */
type Rights = Record<string, string[]>;

const READ = ['read'];
const WRITE = ['read', 'write'];
/** May be written for an employee whom a manager impersonates. */
const WRITE_SWITCHED = [...WRITE, 'role_switch'];

/**
 * `grant(READ, 'inbox', 'videos')` gives both features `['read']`. They share one array, so
 * changing it in place would change it for other features too.
 */
const grant = (access: string[], ...features: string[]): Rights =>
  Object.fromEntries(features.map((feature) => [feature, access]));

const everybody = {
  ...grant(READ, 'inbox', 'latest_releases', 'settings', 'videos'),
  ...grant(WRITE, 'change_password', 'report_bugs', 'quibly'),
};

const staff = {
  ...everybody,
  ...grant(WRITE, 'reminders', 'appointments', 'followups', 'supports', 'customers', 'tickets', 'quotations'),
  ...grant(WRITE, 'new_lead_dsl', 'complementary_coupon', 'order_splits', 'logistics', 'expenses', 'gst'),
  ...grant(
    WRITE,
    'adhoc_action',
    'convert_to_order',
    'partners_orders',
    'quarn_request',
    'reschedule_training',
  ),
  ...grant(WRITE, 'tomorrow_plan', 'monthly_plan', 'task_manager', 'contest', 'store_mappings'),
  ...grant(WRITE, 'personal_details', 'olmp', 'onduty', 'agile_cprr', 'arp', 'bookings', 'assign_pc'),
  ...grant(WRITE, 'chat', 'pellwick_feedback', 'pd_activities'),
  ...grant(WRITE_SWITCHED, 'advance_entry'),
  ...grant(READ, 'account_summary', 'call_history', 'hr', 'holidays', 'policies', 'incentives'),
  ...grant(READ, 'outstanding_mgmt', 'pipeline_summary', 'pellwick_scoreboard', 'team'),
};

const employee = { ...staff, ...grant(WRITE, 'daily_reports') };

/** Shows what developers have in place of the daily report. */
const manager = {
  ...staff,
  ...grant(READ, 'switch_user', 'dev_daily_report', 'referral_dashboard'),
  ...grant(WRITE, 'approvals', 'placements', 'partners_employees'),
};

const dealer = {
  ...everybody,
  ...grant(READ, 'dealers', 'account_summary'),
  ...grant(WRITE, 'dealer_order_entry', 'partners_employees', 'customers'),
};

const alliancePartner = { ...everybody, ...grant(WRITE, 'alliance_partner_order') };

const referralPartner = {
  ...everybody,
  ...grant(READ, 'referral_dashboard'),
  ...grant(WRITE, 'new_lead_dsl', 'referral_partner_profile'),
};

/** What each kind of account may do: feature to the access granted on it. */
const rights: Record<string, Rights> = {
  employee,
  manager,
  dealer,
  alliance_partner: alliancePartner,
  referral_partner: referralPartner,
};

/**
 * An account kind without an entry gets the employee's rights.
 */
export const rightsOf = (account: string): Rights => rights[account] ?? employee;

const ACCOUNTS = [
  { id: 'manager', name: 'Sales Manager' },
  { id: 'dealer', name: 'Dealer' },
  { id: 'alliance_partner', name: 'Alliance Partner' },
];

/** The accounts that the same user may act as, the active one first. Only a manager has several. */
export function accountsOf(account: string): { id: string; name: string }[] {
  const active = ACCOUNTS.find(({ id }) => id === account);
  // For "dealer" this gives dealer, manager, alliance partner: the rest keep their order.
  // Comparing by identity works because `find` returns the element itself.
  if (active) return [active, ...ACCOUNTS.filter((other) => other !== active)];
  // Whatever is not in `ACCOUNTS` has a single account, and apart from referral partners that is
  // the employee's, whatever name was passed in.
  return account === 'referral_partner'
    ? [{ id: account, name: 'Referral Partner' }]
    : [{ id: 'employee', name: 'Field Sales' }];
}
