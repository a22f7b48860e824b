/*
 * Answers an app's request for its master data: the lists behind its forms, the features and
 * accounts of a user, and some fixed settings. One route gives either a search among lead sources
 * or the whole bundle, depending on `purpose`. For the bundle, `accountFor` settles the account
 * first, as the rights and the available accounts are both derived from it. A second route hands
 * out the form for new leads unchanged.
 */
import { type Context, Hono } from 'hono';
import { masterLists } from './master_lists';
import { newLeadForm } from './newlead_new_form';
import { pageAt } from './pages';
import { accountsOf, rightsOf } from './rights';
import { signedIn } from './session';

/** Names of the pages that an issue can be reported about. */
const MENUS = [
  'Reminders',
  'Customer Search',
  'Call History',
  'Tickets',
  'Quotations',
  'Expenses',
  'Settings',
];

/**
 * Ids are made from the places in this list, so a new entry belongs at the end; one put in between
 * would shift the ids after it.
 */
const LEAD_SOURCES = [
  'Anand Medicals, Pune',
  'Bright Star Supermarket, Kochi',
  'City Footwear, Nagpur',
  'Mehta Computers (dealer), Surat',
  'Retail Expo, Mumbai',
  'Sunrise Pharma, Bengaluru',
];

export const masters = new Hono();

// The search for lead sources returns before any account is looked up, so it works without a
// session.
masters.get('/vantro/get_master_details.php', (c) => {
  const { purpose, lead_source_txt = '' } = c.req.query();
  if (purpose === 'lead_source_dtl') return c.json({ purpose, values: leadSources(lead_source_txt) });
  const account = accountFor(c);
  return c.json({
    status: 'success',
    values: [
      ...Object.entries(masterLists).map(([purpose, values]) => ({ purpose, values, ...EXTRAS[purpose] })),
      { purpose: 'authorized_features', map: rightsOf(account), menus: MENUS },
      { purpose: 'available_accounts', values: accountsOf(account) },
      { purpose: 'chat_group_master', 'sub-group': CHAT_GROUPS },
    ],
    chatbot_url: pageAt('chat'),
    user: account || 'employee',
    user_type: 'employee',
    call_logger_configurable: 'true',
    allow_cloud_call: 1,
    pincode_mandatory: true,
    menu_analytics: { reminders: 12, customers: 7, call_history: 3 },
  });
});

/** The account that the user has chosen. Who acts as an employee, or has just registered, has only one. */
function accountFor(c: Context): string {
  // With a parent token the `account` in the query is ignored, and the empty text leads on to the
  // account of the session.
  const chosen = c.req.header('x-parent-authtoken') ? '' : c.req.query('account');
  return chosen || (c.req.header('authtoken') ? signedIn(c).account : '');
}

masters.get('/vantro/new_lead_meta_form.php', (c) => c.json(newLeadForm));

/** What some lists carry beside their values. */
const EXTRAS: Record<string, object> = {
  contact_type: { default: [{ id: '1', name: 'Mobile' }] },
  countries: { default: [{ id: 'India', name: 'India' }] },
};

/**
 * Read when a request comes in, by which time the module has loaded; that is why it can stand
 * below its route.
 */
const CHAT_GROUPS = [
  { id: '1', name: 'Product Support', agent_email: 'support@tallis.invalid', dept_name: 'Support' },
  { id: '2', name: 'Sales Help', agent_email: 'sales@tallis.invalid', dept_name: 'Sales' },
];

/**
 * Numbers the sources before filtering them, so that an id doesn't depend on the search: "kochi"
 * finds one entry, and its id is still "2". An empty text matches the whole list.
 */
function leadSources(text: string): { id: string; name: string }[] {
  return LEAD_SOURCES.map((name, index) => ({ id: String(index + 1), name })).filter(({ name }) =>
    name.toLowerCase().includes(text.toLowerCase()),
  );
}
