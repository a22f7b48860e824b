import { Hono } from 'hono';

export const monthlyPlan = new Hono();
