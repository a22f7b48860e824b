import { Hono } from 'hono';

/** Reminder lists and their counts. */
export const reminders = new Hono();
