/*
 * Exports a Hono app to which no routes are added.
 */
import { Hono } from 'hono';

export const accounts = new Hono();
