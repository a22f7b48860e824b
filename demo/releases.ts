/*
 * Exports a bare Hono router, with no routes registered on it.
 */
import { Hono } from 'hono';

export const releases = new Hono();
