import { Hono } from 'hono';

/** Signing in, one-time passwords, passwords and switching users. */
export const login = new Hono();
