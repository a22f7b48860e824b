/*
 * Answers with a summary per partner, or with one page of the leads behind a figure in it. Both
 * start from the leads of the chosen month, so counts and lists agree when month and year are the
 * same. The POST route marks a partner inactive.
 */
import { Hono } from 'hono';
import {
  earnsForEmployees,
  type Lead,
  leadsIn,
  ownRecord,
  partners,
  summaryOf,
} from './referral_dashboard_data';
import { signedIn } from './session';

/** What referral partners have brought. */
export const referrals = new Hono();

const MEASURES = [
  { id: 'converted', name: 'Converted leads' },
  { id: 'discussion', name: 'Leads in discussion' },
  { id: 'demo', name: 'Demos given' },
];

referrals.get('/vantro/referral_dashboard.php', (c) => {
  const { purpose, month, year, filter_key, id, type, search_text = '', offset, page_size } = c.req.query();
  const found = leadsIn({ month, year });
  if (purpose === 'all_data') {
    const person = signedIn(c);
    const isPartner = person.account === 'referral_partner';
    // A function, so that a record of one's own is put together only for somebody who is a
    // partner.
    const own = () => [{ ...summaryOf(ownRecord(person), found), self: true }];
    return c.json({
      referral_partners: isPartner ? own() : partners.map((partner) => summaryOf(partner, found)),
      filters: MEASURES,
    });
  }
  // For the commission, id and type are ignored. Otherwise a lead has to match both the partner
  // and the stage.
  const isChosen = (lead: Lead) =>
    filter_key === 'referral_commission'
      ? earnsForEmployees(lead)
      : lead.partner === id && lead.stage === type;
  const listed = found.filter(
    (lead) => isChosen(lead) && lead.cust_name.toLowerCase().includes(search_text.toLowerCase()),
  );
  // The total counts the matches before the page is cut out.
  const start = Number(offset);
  return c.json({
    total_count: listed.length,
    customer_list: listed.slice(start, start + Number(page_size)),
  });
});

referrals.post('/vantro/referral_dashboard.php', async (c) => {
  // Changes the shared record, so the next summary shows the partner as inactive. Doing it twice
  // makes no difference.
  const { id } = await c.req.json();
  const partner = partners.find((each) => each.id === id);
  if (!partner) return c.json({ message: 'This partner is not one of yours' }, 404);
  partner.active = false;
  return c.json({ message: `${partner.name} is inactive now` });
});
