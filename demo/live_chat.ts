import { Hono } from 'hono';

export const liveChat = new Hono();
