import { Hono } from 'hono';

export const referralPartner = new Hono();
