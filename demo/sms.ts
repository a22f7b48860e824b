import { Hono } from 'hono';

const messages: string[] = [];

/** Sends a text message to the phone that the demo plays. */
export function sendSms(sender: string, body: string): void {
  messages.push(`${sender}#$_${body}`);
}

export const sms = new Hono();

/** The messages after the first `since` ones, each in the form in which the phone's inbox hands them over. */
sms.get('/demo/sms', (c) => c.json(messages.slice(Number(c.req.query('since') ?? 0))));
