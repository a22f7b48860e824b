import { Hono } from 'hono';

export const placements = new Hono();
