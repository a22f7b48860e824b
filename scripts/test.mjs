/*
 * Finds or installs a browser, then runs the steps in order as shell commands until one fails. The
 * unit and browser tests also write JSON reports into a temporary folder, from which the totals at
 * the end are added up. The exit code depends on the steps alone, not on those totals.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { findChromium, installChromium } from './chromium.mjs';

// Checks and tests the whole app. Stops at the first step that fails.

const root = fileURLToPath(new URL('..', import.meta.url));
const reports = mkdtempSync(join(tmpdir(), 'tallis-test-'));
const unitReport = join(reports, 'unit.json');
const browserReport = join(reports, 'browser.json');

if (!findChromium()) installChromium();
/**
 * Looked up again, as the installation may have been skipped or may have failed.
 */
const browser = findChromium();
if (!browser) {
  console.error('Install Chromium or Chrome, or set CHROMIUM_PATH to one, to run the browser tests.');
  process.exit(1);
}

/**
 * The Playwright configuration reads CHROMIUM_PATH and E2E_PORT. The project's own tools come
 * first on the PATH, so the steps can name them directly.
 */
const env = {
  ...process.env,
  PATH: join(root, 'node_modules', '.bin') + delimiter + process.env.PATH,
  CHROMIUM_PATH: browser,
  E2E_PORT: String(await freePort()),
  PLAYWRIGHT_JSON_OUTPUT_FILE: browserReport,
};

/**
 * Runs in the order written. The browser tests need the build before them, because their server
 * only serves what is already built.
 */
const steps = {
  'Type check': 'tsc --noEmit',
  Lint: 'biome check .',
  'Unit tests': `vitest run --silent=passed-only --reporter=default --reporter=json --outputFile.json="${unitReport}"`,
  Build: 'vite build --mode demo --logLevel warn',
  'Browser tests': 'playwright test --reporter=list,json',
};

/**
 * An exit code other than 0 ends the search, so later steps don't start; undefined means that none
 * failed.
 */
const failedStep = Object.keys(steps).find((name) => {
  console.log(`\n=== ${name} ===\n`);
  return spawnSync(steps[name], { cwd: root, env, shell: true, stdio: ['ignore', 'inherit', 'inherit'] })
    .status;
});

const counts = [unitCounts(), browserCounts()];
// Only after both reports have been read.
rmSync(reports, { recursive: true });
const sum = (kind) => counts.reduce((total, count) => total + count[kind], 0);

if (failedStep) console.log(`\n=== FAILED: ${failedStep} ===`);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
process.exitCode = failedStep ? 1 : 0;

function unitCounts() {
  const report = read(unitReport);
  if (!report) return { passed: 0, failed: 0 };
  // A test file that breaks before its first test has no results and is missing from the failed
  // tests, so it counts as one failure.
  const brokenFiles = report.testResults.filter(
    ({ status, assertionResults }) => status === 'failed' && assertionResults.length === 0,
  );
  return { passed: report.numPassedTests, failed: report.numFailedTests + brokenFiles.length };
}

function browserCounts() {
  const report = read(browserReport);
  if (!report) return { passed: 0, failed: 0 };
  const { expected, flaky, unexpected } = report.stats;
  // A flaky test passed on its retry. Errors outside any test are listed apart and count as
  // failures.
  return { passed: expected + flaky, failed: unexpected + report.errors.length };
}

/** The report of a step, if it came that far. */
function read(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    // After an early failure the later reports don't exist, and their counts become 0.
    return undefined;
  }
}

function freePort() {
  return new Promise((done) => {
    // Port 0 lets the system pick a free one. It is passed on only once this server has let go of
    // it.
    const server = createServer().listen(0, () => {
      const { port } = server.address();
      server.close(() => done(port));
    });
  });
}
