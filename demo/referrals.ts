/*
 * Creates and exports a Hono router that registers no routes.
 */
import { Hono } from 'hono';

export const referrals = new Hono();
