import { Hono } from 'hono';

export const alliancePartner = new Hono();
