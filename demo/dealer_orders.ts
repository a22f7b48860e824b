/*
 * Exports a Hono app to which this module adds no routes.
 */
import { Hono } from 'hono';

export const dealerOrders = new Hono();
