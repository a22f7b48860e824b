import { Hono } from 'hono';

/** Forms that act on a reminder. */
export const reminderForms = new Hono();
