import { Hono } from 'hono';
import { appointments } from './appointments';
import { approvals } from './approvals';
import { compositeFields } from './composite_fields';
import { coupons } from './coupons';
import { customerForms } from './customer_forms';
import { customers } from './customers';
import { forms } from './forms';
import { leads } from './leads';
import { login } from './login';
import { maps } from './maps';
import { masters } from './masters';
import { notifications } from './notifications';
import { orderSplits } from './order_splits';
import { quotations } from './quotations';
import { reminderForms } from './reminder_forms';
import { reminders } from './reminders';
import { requireSession } from './session';
import { settings } from './settings';
import { sms } from './sms';
import { uploads } from './uploads';

/** Every feature's part of the app server, with full paths. */
const features = [
  login,
  sms,
  masters,
  settings,
  forms,
  customers,
  customerForms,
  maps,
  appointments,
  reminders,
  reminderForms,
  uploads,
  notifications,
  quotations,
  orderSplits,
  approvals,
  leads,
  coupons,
  compositeFields,
];

/** Milliseconds by which every answer is held back, to see how waiting looks. */
const delay = Number(process.env.TALLIS_DEMO_DELAY ?? 0);

/** The demo app server. What users submit is kept while it runs. */
export const server = new Hono();

server.use(async (_, next) => {
  if (delay) await new Promise((done) => setTimeout(done, delay));
  await next();
});
server.use(requireSession);
for (const feature of features) server.route('/', feature);

server.notFound((c) => c.json({ message: `The demo server has no ${c.req.path}` }, 404));
