/*
 * Creates and exports a Hono router without adding routes to it.
 */
import { Hono } from 'hono';

export const outstanding = new Hono();
