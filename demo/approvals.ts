import { type Context, Hono } from 'hono';
import { dayField, named, shown } from './action_form_parts';
import { type Approval, approvalsNow, decide, rowOf } from './approval_data';
import { findCustomer } from './customer_data';
import { detailOf } from './customers';

/** What waits for a decision. It shares its paths with the reminders, which take what is no approval. */
export const approvals = new Hono();

const find = (purpose: unknown, id: unknown) =>
  approvalsNow().find((approval) => approval.approval_type === purpose && approval.id === id);

const isApproval = (purpose = ''): boolean => /_approval$/.test(purpose) || isExtension(purpose);

const unknown = (c: Context) => c.json({ message: 'Somebody has decided on this already' }, 404);

/** The kinds that each filter shows; "all" shows every one. */
const FILTERS: Record<string, string[]> = {
  order: ['order_approval', 'dealer_approval'],
  license: ['license_approval', 'license_extension'],
  delivery: ['pd_cm_approval'],
  quotation: ['quotation_approval'],
  coupon: ['coupon_approval'],
};

approvals.get('/vantro/get_reminder_summary.php', async (c, next) => {
  const { purpose, offset, page_size, location = '', filter = 'all' } = c.req.query();
  if (purpose !== 'approval') return next();
  const text = location.toLowerCase();
  const found = approvalsNow()
    .filter(({ approval_type }) => FILTERS[filter]?.includes(approval_type) ?? true)
    .map(rowOf)
    .filter(({ cust_name, cust_location }) => `${cust_name} ${cust_location}`.toLowerCase().includes(text));
  const start = Number(offset);
  return c.json({ total_count: found.length, approval_list: found.slice(start, start + Number(page_size)) });
});

approvals.get('/vantro/get_reminder_details.php', async (c, next) => {
  const { purpose, cust_id, id } = c.req.query();
  if (!isApproval(purpose)) return next();
  const customer = findCustomer(cust_id);
  const approval = find(purpose, id);
  return customer && approval ? c.json([requestOf(approval), ...detailOf(c, customer)]) : unknown(c);
});

/** What is to be decided stands before what is known of the customer. */
const requestOf = ({ order, price, order_by, order_date }: Approval) => ({
  group_key: 'request',
  group_type: '',
  group_title: 'Request',
  show_by_default: true,
  elements: [
    { label: 'Ordered', value: order },
    { label: 'Amount', value: price, type: 'text' },
    { label: 'Asked for by', value: order_by, type: 'text' },
    { label: 'Asked on', value: order_date, type: 'datetime' },
  ],
});

approvals.get('/vantro/get_meta_for_next_action_form.php', async (c, next) => {
  const { purpose, id } = c.req.query();
  if (!isApproval(purpose)) return next();
  const approval = find(purpose, id);
  return approval ? c.json(decisionForm(approval)) : unknown(c);
});

approvals.post('/vantro/reminder_next_action_submit.php', async (c, next) => {
  const isJson = c.req.header('content-type')?.startsWith('application/json');
  const { purpose, id, cust_id, decision } = isJson ? await c.req.json() : {};
  if (!isApproval(purpose)) return next();
  const approval = find(purpose, id);
  if (!approval) return unknown(c);
  const isApproved = decision === 'approve';
  decide(approval, isApproved);
  return c.json({
    message: `The request of ${findCustomer(cust_id)?.cust_name} is ${isApproved ? 'approved' : 'rejected'}`,
  });
});

const isExtension = (type: string): boolean => type === 'license_extension';

/** What is sold on credit needs a limit. */
const decisionForm = ({ approval_type, order, price }: Approval) => ({
  definitions: shown([
    { id: 'order', type: 'text', label: 'Ordered', value: order, disabled: true },
    { id: 'amount', type: 'text', rows: 1, label: 'Amount', value: price, disabled: true },
    {
      id: 'decision',
      type: 'local',
      options: 'radio',
      label: 'Decision',
      lookup: 'decisions',
      transitions: [
        {
          type: 'state',
          onValue: ['approve'],
          target: ['credit_limit'],
          state: 'on',
          conjunction: [{ type: 'form_elements', key: 'is_credit', value: ['yes'] }],
        },
        ...(isExtension(approval_type)
          ? [{ type: 'state', onValue: ['approve'], target: ['valid_till'], state: 'on' }]
          : []),
        { type: 'state', onValue: ['reject'], target: ['reason'], state: 'on' },
      ],
    },
    {
      id: 'credit_limit',
      type: 'number',
      label: 'Credit Limit',
      state: 'off',
      validators: [{ min_value: 1 }],
    },
    { id: 'reason', type: 'text', label: 'Reason', state: 'off', validators: [{ min_length: 5 }] },
    ...(isExtension(approval_type) ? [{ ...dayField('valid_till', 'Valid till', ''), state: 'off' }] : []),
    { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
  ]),
  local: { decisions: named({ approve: 'Approve', reject: 'Reject' }) },
  editable: true,
});
