import { Hono } from 'hono';

export const contest = new Hono();
