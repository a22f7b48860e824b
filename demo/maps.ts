import { Hono } from 'hono';

/** Customers and other places on a map. */
export const maps = new Hono();
