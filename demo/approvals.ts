import { Hono } from 'hono';

export const approvals = new Hono();
