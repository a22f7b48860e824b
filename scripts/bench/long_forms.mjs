/*
 * Opens forms of three sizes, each in two variants, and gives the median time of opening them and
 * the mean cost of a key press. The served page offers openForm on its window, which reports the
 * opening times itself. Key presses are measured from outside, as the difference between two
 * readings of the browser's counters.
 */
import { serveBuild } from './serve_build.mjs';

// How long forms feel on a slow phone: what opening one, typing a letter, and showing or hiding a field cost.

const SIZES = [50, 200, 500];
const OPENINGS = 5;
const ROUNDS = 20;

export async function measureLongForms(browser, slowed) {
  const server = await serveBuild('app/gallery/bench');
  const rows = {};
  for (const size of SIZES) {
    rows[`${size} fields`] = await measure(size);
    rows[`${size} by hand`] = await measure(size, true);
  }
  await server.close();
  return rows;

  async function measure(size, isHandWritten = false) {
    const openings = [];
    // Counts from 1, so four of the five openings happen here. The fifth follows below and stays
    // open for the key presses.
    for (let opening = 1; opening < OPENINGS; opening++) {
      const { page, times } = await open(size, isHandWritten);
      openings.push(times);
      await page.close();
    }
    const { page, phone, times } = await open(size, isHandWritten);
    openings.push(times);

    // Work left over from the opening must not count towards the first key press.
    await page.waitForTimeout(1000);
    await page.locator('textarea').first().focus();
    const letter = await cost(phone, () => page.keyboard.press('a'));
    // Without the exact match, a label such as "More field_90" would fit too, and focusing more
    // than one match throws.
    await page.getByLabel('More field_9', { exact: true }).focus();
    const change = await cost(phone, () => page.keyboard.press('Space'));
    await page.close();
    const result = {
      'first screen': median(openings.map(({ firstScreen }) => firstScreen)),
      'all drawn': median(openings.map(({ allDrawn }) => allDrawn)),
      'a letter': letter.task,
      'its script': letter.script,
      'show or hide': change.task,
      'script of that': change.script,
    };
    return Object.fromEntries(Object.entries(result).map(([name, time]) => [name, Number(time.toFixed(1))]));
  }

  async function open(size, isHandWritten) {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    const phone = await page.context().newCDPSession(page);
    await page.goto(server.address);
    await page.waitForTimeout(500);
    // Set only after the page has loaded, so that just the form is slowed down and not the
    // loading.
    await phone.send('Emulation.setCPUThrottlingRate', { rate: slowed });
    await phone.send('Performance.enable');
    const times = await page.evaluate(
      ([size, isHandWritten]) => window.openForm(size, isHandWritten),
      [size, isHandWritten],
    );
    return { page, phone, times };
  }
}

/**
 * Sorts the given array in place. Five times give the one at index 2; an even number gives the
 * upper of the middle two.
 */
const median = (times) => times.sort((one, other) => one - other)[Math.floor(times.length / 2)];

/** The main thread's time for one action, and the part of it that is script. */
async function cost(phone, act) {
  const read = async () => {
    const { metrics } = await phone.send('Performance.getMetrics');
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value * 1000]));
  };
  const pause = () => new Promise((done) => setTimeout(done, 150));
  // One uncounted round first, so that what only the first press costs stays out of the mean.
  await act();
  await pause();
  const before = await read();
  for (let round = 0; round < ROUNDS; round++) {
    await act();
    // The pause lies within the measured span, so work that the action puts off is counted too.
    // Idle waiting adds nothing to the task time: 300 ms of tasks over 20 rounds give 15.
    await pause();
  }
  const after = await read();
  const spent = (name) => (after[name] - before[name]) / ROUNDS;
  return { task: spent('TaskDuration'), script: spent('ScriptDuration') };
}
