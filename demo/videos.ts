import { Hono } from 'hono';

export const videos = new Hono();
