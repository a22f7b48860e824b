import { Hono } from 'hono';

export const dealers = new Hono();
