import { Hono } from 'hono';

/** What forms look up while they are filled in. */
export const forms = new Hono();
