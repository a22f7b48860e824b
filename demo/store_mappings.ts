import { Hono } from 'hono';

export const storeMappings = new Hono();
