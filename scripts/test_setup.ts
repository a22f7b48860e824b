import { afterAll } from 'vitest';

// Tests may put their own clock in its place.
const { setTimeout } = globalThis;

/**
 * A view's effects run some 35 ms after its last drawing, and may draw it once more. They need the page that ends with
 * the test file.
 */
afterAll(() => new Promise((done) => setTimeout(done, 200)));
