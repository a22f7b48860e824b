import { Hono } from 'hono';

export const tasks = new Hono();
