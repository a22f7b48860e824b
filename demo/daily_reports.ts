import { Hono } from 'hono';

export const dailyReports = new Hono();
