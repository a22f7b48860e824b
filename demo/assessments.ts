import { Hono } from 'hono';

export const assessments = new Hono();
