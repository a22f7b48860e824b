import { Hono } from 'hono';

/** Call logging, SIMs, cloud calls and reported issues. */
export const settings = new Hono();
