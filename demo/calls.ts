import { Hono } from 'hono';

export const calls = new Hono();
