/*
 * Takes in new leads, one by one or as a batch collected offline, and puts them into the shared
 * customer list. Both ways first ask `refusalOf` whether a number is already known and call `add`
 * just for leads that pass. `add` makes a customer out of the lead, records the products and, for
 * a referral partner, the referral. The remaining routes acknowledge escalations and search lead
 * sources.
 */
import { type Context, Hono } from 'hono';
import { type Contact, customers } from './customer_data';
import { nameIn, recordOf } from './customer_records';
import { daysFromNow } from './days';
import type { Person } from './people';
import { refer } from './referral_dashboard_data';
import { signedIn } from './session';

/**
 * The shape that is expected of the request; nothing checks it at run time.
 */
interface Lead {
  shop_name: string;
  /**
   * A person can have several numbers, each an entry in `contact_dtl`.
   */
  contact_list: {
    contact_person_name: string | null;
    contact_designation?: string | null;
    contact_dtl: { contact_info: string }[];
  }[];
  lead_address: { pin_code: string | null; location_name: string | null };
  vertical?: string | null;
  /** Their ids, with commas between them. */
  product?: string | null;
  /**
   * Sent back as text with the result of a batch, so that the sender can match the two.
   */
  timestamp?: number;
}

export const leads = new Hono();

leads.post('/vantro/new_lead.php', async (c) => {
  // Must come before the body is read as a lead, because a batch is an array.
  if (c.req.query('purpose') === 'sync_offline_leads') return takeBatch(c);
  const lead: Lead = await c.req.json();
  const refusal = refusalOf(lead);
  if (refusal) return c.json({ message: refusal }, 400);
  const lead_code = add(lead, signedIn(c));
  return c.json({ message: `${lead.shop_name} is saved as ${lead_code}`, lead_code, activity_id: lead_code });
});

/** Leads that were taken without a network. Each is answered for itself. */
async function takeBatch(c: Context) {
  const batch: Lead[] = await c.req.json();
  // Leads are handled in order, and an added one is in the customer list when the next is checked.
  // A number that occurs twice in a batch is thus refused the second time.
  const results = batch.map((lead) => {
    const message = refusalOf(lead);
    if (!message) add(lead, signedIn(c));
    return { timestamp: String(lead.timestamp), status: message ? 'failure' : 'success', message };
  });
  return c.json(results);
}

leads.post('/vantro/escalation_submit.php', (c) => c.json({ status: 'success' }));

const SOURCES = ['Anand Medicals, Pune', 'Mehta Computers, Surat', 'Retail Expo, Mumbai'];

leads.get('/vantro/lead_source_details.php', (c) => {
  // Without a text the search is empty and matches every source.
  const text = (c.req.query('lead_source_dtl') ?? '').toLowerCase();
  const found = SOURCES.filter((source) => source.toLowerCase().includes(text));
  return c.json(found.map((source) => ({ label: source, value: source })));
});

/** Nobody is a lead who is a customer already. */
function refusalOf(lead: Lead): string | undefined {
  // Numbers are compared exactly as typed, so another spacing counts as another number. A lead
  // without numbers passes.
  const numbers = contactsOf(lead).map(({ value }) => value);
  const known = customers.find(({ customer_contacts }) =>
    customer_contacts.some(({ value }) => numbers.includes(value)),
  );
  // `undefined` means that the lead can be added.
  return known && `This number belongs to ${known.cust_name} already`;
}

/**
 * Makes one contact per number: somebody with two numbers appears twice under the same name.
 */
const contactsOf = ({ contact_list }: Lead): Contact[] =>
  contact_list.flatMap(({ contact_person_name, contact_designation, contact_dtl }) =>
    contact_dtl.map(({ contact_info }) => ({
      label: 'Primary',
      contact_name: contact_person_name ?? '',
      contact_group: nameIn('designation', contact_designation),
      value: contact_info,
      type: ['telno', 'sms'],
    })),
  );

/** Puts a lead into the customer book, and gives its id there. */
function add(lead: Lead, person: Person): string {
  // Of this one hardly anything is known, as of a lead.
  const example = customers.find(({ customer_contacts }) => customer_contacts.length === 0);
  // Counts on from the length of the list, so 30 customers give C-204430. Ids stay unique as long
  // as customers are added and not removed.
  const cust_id = `C-${204_400 + customers.length}`;
  if (example) {
    const { pin_code: pincode, location_name: cust_location } = lead.lead_address;
    const own = { cust_id, cust_name: lead.shop_name, cust_location, pincode };
    const today = { since: daysFromNow(0), last_activity: daysFromNow(0) };
    const business = { vertical: lead.vertical ?? '', product: '', product_edition: '', usage: '' };
    // Later parts win over earlier ones, so the lead's own data must follow the example. The copy
    // is shallow: nested values that aren't replaced here are shared with the example.
    const customer = { ...example, ...own, ...today, ...business, customer_contacts: contactsOf(lead) };
    const products = lead.product ? lead.product.split(',') : [];
    customers.push(customer);
    // The record keeps the ids of the products; their names are looked up for the referral.
    recordOf(customer).products = products;
    const names = products.map((id) => nameIn('interested_products', id)).join(', ');
    if (person.account === 'referral_partner') refer(person, customer, names);
  }
  return cust_id;
}
