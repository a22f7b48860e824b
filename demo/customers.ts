import { Hono } from 'hono';

/** Customer search, lists and details. */
export const customers = new Hono();
