import { Hono } from 'hono';

export const incentives = new Hono();
