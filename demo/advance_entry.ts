/*
 * Describes the form for a partner's advance as data, finds partners for its search field and
 * answers what is submitted with a message. The form names the route of the search itself, so the
 * path in the definition and the one of the handler must stay the same.
 */
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { daysFromNow } from './days';

const PARTNERS = [
  'Mehta Computers',
  'Ledger & Co',
  'Kaveri Infotech',
  'Palash Systems',
  'Konkan Business Machines',
];

const BANKS = ['Indus Valley Bank', 'Coromandel Bank', 'Deccan Cooperative Bank'];

/**
 * A rule that turns the target fields on when the given mode is chosen. With "cheque" these are
 * cheque_no and bank, while cash has no rule and turns nothing on.
 */
const whenPaidBy = (mode: string, ...target: string[]) => ({
  type: 'state',
  onValue: [mode],
  target,
  state: 'on',
});

/**
 * Built anew for each request, so that the latest day allowed for received_on is counted from the
 * day of the request. Fields start as on, unless they bring a state of their own, as cheque_no
 * does.
 */
const collectionForm = () => ({
  definitions: shown([
    {
      id: 'partner',
      type: 'async_combo',
      label: 'Partner',
      url: '/vantro/partner_collection_partners.php',
      options: 'single',
      tag: 'Advance',
    },
    { id: 'amount', type: 'number', label: 'Amount', tag: 'Advance', validators: [{ min_value: 1 }] },
    { id: 'received_on', type: 'date', label: 'Received on', tag: 'Advance', max_date: daysFromNow(0) },
    {
      id: 'payment_mode',
      type: 'local',
      options: 'radio',
      label: 'Paid by',
      lookup: 'modes',
      tag: 'Payment',
      transitions: [whenPaidBy('cheque', 'cheque_no', 'bank'), whenPaidBy('transfer', 'reference')],
    },
    { id: 'cheque_no', type: 'text', rows: 1, label: 'Cheque Number', tag: 'Payment', state: 'off' },
    { id: 'bank', type: 'local', label: 'Bank', lookup: 'banks', tag: 'Payment', state: 'off' },
    { id: 'reference', type: 'text', rows: 1, label: 'Reference', tag: 'Payment', state: 'off' },
    { id: 'remarks', type: 'text_block', label: 'Remarks', tag: 'Payment', validators: ['none'] },
  ]),
  local: {
    modes: named({ cheque: 'Cheque', transfer: 'Bank transfer', cash: 'Cash' }),
    banks: BANKS.map((name) => ({ id: name, name })),
  },
  editable: true,
});

/** The advances that channel partners pay. */
export const advances = new Hono();

advances.get('/vantro/partner_collection_meta_form.php', (c) => c.json(collectionForm()));

advances.get('/vantro/partner_collection_partners.php', (c) => {
  // The text comes under the id of the partner field. Without it all partners are listed.
  const text = (c.req.query('partner') ?? '').toLowerCase();
  const found = PARTNERS.filter((name) => name.toLowerCase().includes(text));
  return c.json(found.map((name) => ({ label: name, value: name })));
});

advances.post('/vantro/partner_collection_submit.php', async (c) => {
  const { partner, amount } = await c.req.json();
  return c.json({ message: `The advance of Rs ${amount} from ${partner} is saved` });
});
