import { spawnSync } from 'node:child_process';
import { accessSync, constants, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first draws nothing on a screen, and is much quicker for that. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

/** The browser for the tests: the one that CHROMIUM_PATH names, or the first of the names on the PATH. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter).filter(Boolean);
  const files = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return files.flatMap((file) => [file, `${file}.exe`]).find(isProgram);
}

/** Installs a browser where that can be done without asking: on Debian, as root. */
export function installChromium() {
  if (process.getuid?.() !== 0 || !isDebian()) return;
  console.log('Installing Chromium ...');
  const install =
    'apt-get install -y -qq --no-install-recommends chromium-headless-shell fonts-liberation fonts-dejavu-core';
  spawnSync(`apt-get update -qq && ${install}`, {
    shell: true,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

function isDebian() {
  try {
    return /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));
  } catch {
    return false;
  }
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
