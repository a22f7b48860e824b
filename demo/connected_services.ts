import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { ONE_TIME_PASSWORD } from './people';

/** The stand-in for the services beside the app server, and what the app server says about signing on to them. */
export const connectedServices = new Hono();

connectedServices.post('/service/handle_json_request.php', async (c, next) => {
  const { purpose } = await c.req.json<{ purpose?: string }>();
  if (purpose !== 'get_last_otp') return next();
  return c.json({ otp: ONE_TIME_PASSWORD, otpTimestamp: new Date().toISOString() });
});

// Each of their hosts is another origin than the app's.
const fromTheApp = cors({ origin: (origin) => origin, credentials: true });
connectedServices.use('/demo/auth/*', fromTheApp);
connectedServices.use('/demo/task_manager_internal/*', fromTheApp);

connectedServices.post('/demo/auth/authenticate', async (c) => {
  const { otp, customerId } = await c.req.json<{ otp?: string; customerId?: string }>();
  if (otp !== ONE_TIME_PASSWORD) return c.json({ message: 'Wrong one-time password.' }, 401);
  return c.json({ authToken: `connected-${customerId}` });
});

connectedServices.get('/demo/task_manager_internal/api/user', (c) =>
  c.json({ identities: [{ customer_id: 'lumora' }, { customer_id: 'lumora-training' }] }),
);
