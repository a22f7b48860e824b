import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

// "Today" is the same day for the tests, the demo server and the phone, also while it is yesterday in London.
process.env.TZ = 'Asia/Kolkata';

const address = `http://localhost:${process.env.E2E_PORT ?? 4183}`;

/** Browser tests of the built app against the demo server, on a phone's screen. */
export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // The longest take 25 seconds when all run side by side, and more on a busy machine.
  timeout: 60_000,
  // One slow moment of a busy machine fails no run; the report still names the test as flaky.
  retries: 1,
  reporter: 'list',
  use: {
    baseURL: address,
    browserName: 'chromium',
    launchOptions: { executablePath: findChromium() },
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    trace: 'on-first-retry',
  },
  webServer: {
    command: `vite preview --mode demo --strictPort --port ${new URL(address).port}`,
    url: address,
  },
});
