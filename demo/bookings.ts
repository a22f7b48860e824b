import { Hono } from 'hono';

export const bookings = new Hono();
