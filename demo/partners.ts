import { Hono } from 'hono';

export const partners = new Hono();
