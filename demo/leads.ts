import { Hono } from 'hono';

export const leads = new Hono();
