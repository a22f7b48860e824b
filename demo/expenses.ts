import { Hono } from 'hono';

export const expenses = new Hono();
