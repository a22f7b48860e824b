import { Hono } from 'hono';

export const customerHistory = new Hono();
