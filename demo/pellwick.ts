import { Hono } from 'hono';

export const pellwick = new Hono();
