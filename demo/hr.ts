import { Hono } from 'hono';

export const hr = new Hono();
