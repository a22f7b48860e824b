import { Hono } from 'hono';

export const leaves = new Hono();
