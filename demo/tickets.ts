import { Hono } from 'hono';

export const tickets = new Hono();
