/*
 * Checks in a real browser that the protected storage keeps a secret over a reload and leaves no
 * readable trace of it. The storage module is bundled by itself and put on the page as a global,
 * so the test can call it directly. The test writes, reloads, reads back, then looks into
 * IndexedDB and localStorage behind the storage's back, and finally removes the entry.
 */
import type { Page } from '@playwright/test';
import { build, type Rolldown } from 'vite';
import type { protectedStorage } from '../app/platform/protected_storage';
import { expect, test } from './support/test';

declare global {
  var storage: typeof protectedStorage;
}

/** Gives the page the storage by itself, before anything in the app uses it. */
async function openStorage(page: Page): Promise<void> {
  // With `write: false` the bundle stays in memory, and the `iife` format makes its exports
  // reachable as the global `storageModule`.
  const bundle = (await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      lib: { entry: 'app/platform/protected_storage.ts', formats: ['iife'], name: 'storageModule' },
    },
  })) as Rolldown.RolldownOutput[];
  const code = bundle[0]?.output[0].code;
  // An init script runs again on every load, so `storage` is there after the reload too.
  await page.addInitScript(`${code}; globalThis.storage = storageModule.protectedStorage;`);
  await page.goto('/');
}

test('a browser keeps secrets over a restart, where nobody can read them', async ({ page }) => {
  await openStorage(page);
  expect(await page.evaluate(() => storage.setItem('record', 'one-time password 12345'))).toBe(true);
  await page.reload();
  expect(await page.evaluate(() => storage.getItem('record'))).toBe('one-time password 12345');

  const found = await page.evaluate(async () => {
    const opening = indexedDB.open('protected');
    await new Promise((done) => {
      opening.onsuccess = done;
    });
    const reading = opening.result.transaction('protected').objectStore('protected').getAll();
    await new Promise((done) => {
      reading.onsuccess = done;
    });
    // The key is expected to come before the record, and `getAll` returns values in the order of
    // their keys.
    const [key, record]: [CryptoKey, { content: ArrayBuffer }] = reading.result as never;
    // Spreading localStorage into the result lets one search for the secret cover both stores.
    return { extractable: key.extractable, text: new TextDecoder().decode(record.content), ...localStorage };
  });
  expect(found.extractable).toBe(false);
  expect(JSON.stringify(found)).not.toContain('12345');

  await page.evaluate(() => storage.removeItem('record'));
  expect(await page.evaluate(() => storage.getItem('record'))).toBeNull();
});
