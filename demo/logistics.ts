import { Hono } from 'hono';

export const logistics = new Hono();
