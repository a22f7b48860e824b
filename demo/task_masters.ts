import { Hono } from 'hono';

export const taskMasters = new Hono();
