import { Hono } from 'hono';

export const devDailyReport = new Hono();
