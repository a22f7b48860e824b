import { Hono } from 'hono';

export const gst = new Hono();
