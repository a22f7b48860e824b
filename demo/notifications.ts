import { Hono } from 'hono';

/** The stand-in for the notification service, and registering a phone with it. */
export const notifications = new Hono();
