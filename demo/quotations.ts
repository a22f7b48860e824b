import { Hono } from 'hono';

export const quotations = new Hono();
