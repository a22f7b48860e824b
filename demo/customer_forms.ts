import { Hono } from 'hono';

/** Forms that act on or change a customer. */
export const customerForms = new Hono();
