/*
 * Gives its importers a Hono router with no routes registered here.
 */
import { Hono } from 'hono';

export const compositeFields = new Hono();
