/*
 * Launches one browser and hands it to four measurements in turn, printing a table of the rows
 * that each returns. They are awaited one by one, so that none competes with another for the
 * processor. The first three get the slowdown factor, while the last runs at full speed.
 */
import { chromium } from '@playwright/test';
import { measureFirstLoad } from './bench/first_load.mjs';
import { measureGrowth } from './bench/growth.mjs';
import { measureLongForms } from './bench/long_forms.mjs';
import { measureLongLists } from './bench/long_lists.mjs';
import { findChromium } from './chromium.mjs';

// How the app feels on a cheap phone.

const SLOWED = 4;

const browser = await chromium.launch({ executablePath: findChromium() });
try {
  console.log(`First load, on a ${SLOWED}x slowed CPU and a slow network; sizes as compressed`);
  console.table(await measureFirstLoad(browser, SLOWED));
  console.log(`Long forms, in milliseconds of the main thread on a ${SLOWED}x slowed CPU`);
  console.table(await measureLongForms(browser, SLOWED));
  console.log(
    `A page appended to a long list, in milliseconds of the main thread on a ${SLOWED}x slowed CPU`,
  );
  console.table(await measureLongLists(browser, SLOWED));
  console.log('What work leaves behind; times in milliseconds of the main thread');
  console.table(await measureGrowth(browser));
} finally {
  // A measurement that throws ends the browser as well, before the error ends the script.
  await browser.close();
}
