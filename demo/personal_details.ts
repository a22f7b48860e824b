import { Hono } from 'hono';

export const personalDetails = new Hono();
