import { Hono } from 'hono';
import type { CallRecord } from '../app/context/events/call_history';
import { type LoggedCall, logOf, ownersOf } from './call_history_data';
import { customers, findCustomer } from './customer_data';
import { masterLists } from './master_lists';
import { signedIn } from './session';

/** The calls of each employee, whom to call, and the agents of the cloud service. */
export const calls = new Hono();

/** What was said of numbers that belong to nobody: "presales" or "personal". */
const marks = new Map<string, string>();

calls.get('/vantro/get_call_history.php', (c) => {
  const { offset, page_size, date = '' } = c.req.query();
  const found = logOf(signedIn(c)).filter(
    ({ call_date, contact_number }) => call_date.startsWith(date) && marks.get(contact_number) !== 'personal',
  );
  const start = Number(offset);
  const page = found.slice(start, start + Number(page_size));
  return c.json({ total_count: found.length, call_history_list: page.map(recordOf) });
});

/** A call is settled once something was done about its customer. */
function recordOf({ isByCloud, ...call }: LoggedCall): CallRecord {
  const owners = ownersOf(call.contact_number);
  const [owner] = owners;
  const isOpen = Boolean(owner) && (owner?.last_activity ?? '') < call.call_date.slice(0, 10);
  return {
    ...call,
    call_medium: isByCloud ? 'cloud' : 'phone',
    audio_url: isByCloud ? `recordings/${call.id}` : '',
    nubra_id: isByCloud ? call.id : null,
    can_take_action: isOpen,
    status: owner ? (isOpen ? 'open' : 'closed') : (marks.get(call.contact_number) ?? 'na'),
    cust_id: owner?.cust_id ?? '',
    cust_name: owner?.cust_name ?? '',
    location: owner?.cust_location ?? '',
    lead_status: owner?.lead_status ?? null,
    prospect_status: owner?.prospect_status ?? null,
    outlets_info: owners.map(({ cust_id, cust_name, lead_status, prospect_status }) => ({
      cust_id,
      cust_name,
      lead_status,
      prospect_status,
    })),
  };
}

calls.post('/vantro/action_against_call.php', async (c) => {
  const { phone_number, action } = await c.req.json();
  marks.set(phone_number, action);
  return c.json({ message: `${phone_number} is marked` });
});

calls.post('/vantro/update_contact.php', async (c) => {
  const [contact] = await c.req.json();
  const customer = findCustomer(contact?.cust_id);
  const designation = masterLists.designation?.find(({ id }) => id === contact?.contact_designation);
  if (!customer || !designation) return c.json({ message: 'Choose a customer and a designation' }, 400);
  customer.customer_contacts.push({
    label: 'Primary',
    contact_name: contact.contact_name ?? '',
    contact_group: designation.name,
    value: contact.phone_number,
    type: ['telno', 'sms'],
  });
  return c.json({ message: `${contact.phone_number} is a contact of ${customer.cust_name} now` });
});

const holds = (text: string | undefined, sought: string | undefined): boolean =>
  (text ?? '').toLowerCase().includes((sought ?? '').toLowerCase());

calls.get('/vantro/get_cust_name.php', async (c, next) => {
  const { purpose, customer_name } = c.req.query();
  if (purpose !== 'customer_name') return next();
  const found = customers.filter(({ cust_name }) => holds(cust_name, customer_name)).slice(0, 20);
  return c.json(found.map(({ cust_id, cust_name }) => ({ value: cust_id, label: cust_name })));
});

calls.get('/vantro/get_cust_for_contact.php', (c) => {
  const { search_text, search_type } = c.req.query();
  const found = customers.filter(({ cust_id, cust_name, customer_contacts }) =>
    search_type === 'mobile'
      ? customer_contacts.some(({ value }) => holds(value, search_text))
      : holds(cust_name, search_text) || holds(cust_id, search_text),
  );
  return c.json(
    found.slice(0, 20).map(({ cust_id, cust_name, customer_contacts }) => ({
      lead_code: cust_id,
      cust_name,
      contacts: customer_contacts
        .filter(({ type }) => type.includes('telno'))
        .map(({ value, contact_name }) => ({ contact_no: value, contact_name })),
    })),
  );
});

calls.get('/vantro/miscellaneous.php', async (c, next) => {
  const { purpose, id } = c.req.query();
  if (purpose !== 'cloud_audio_url') return next();
  return c.json({ audio_url: `${new URL(c.req.url).origin}/demo/clips/call.wav?call=${id}` });
});

/** By employee. Everybody starts the day online. */
const agents = new Map<string, string>();

calls.get('/vantro/cloud_call_agent_status.php', (c) =>
  c.json({ agent_status: agents.get(signedIn(c).id) ?? 'online' }),
);

calls.post('/vantro/cloud_call_agent_status.php', async (c) => {
  const { status } = await c.req.json();
  const chosen = masterLists.cloud_call_status_master?.find(({ id }) => id === status);
  if (!chosen) return c.json({ message: 'Choose a status' }, 400);
  const agent_status = chosen.name.toLowerCase();
  agents.set(signedIn(c).id, agent_status);
  return c.json({ message: `You are ${agent_status} now`, agent_status });
});
