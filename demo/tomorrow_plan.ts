import { Hono } from 'hono';

export const tomorrowPlan = new Hono();
