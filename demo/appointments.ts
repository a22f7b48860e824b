import { Hono } from 'hono';

/** Existing appointments. */
export const appointments = new Hono();
