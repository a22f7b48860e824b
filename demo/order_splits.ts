import { Hono } from 'hono';

export const orderSplits = new Hono();
