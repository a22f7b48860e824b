import { serveBuild } from './serve_build.mjs';

// How long forms feel on a slow phone: what opening one, typing a letter, and showing or hiding a field cost.

const SIZES = [50, 200, 500];
const ROUNDS = 20;

export async function measureLongForms(browser, slowed) {
  const server = await serveBuild('app/gallery/bench');
  const rows = {};
  for (const size of SIZES) {
    rows[`${size} fields`] = await measure(size);
    rows[`${size} plain inputs`] = await measure(size, true);
  }
  await server.close();
  return rows;

  async function measure(size, plain = false) {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    const phone = await page.context().newCDPSession(page);
    await page.goto(server.address);
    await page.waitForTimeout(500);
    await phone.send('Emulation.setCPUThrottlingRate', { rate: slowed });
    await phone.send('Performance.enable');
    const opened = await page.evaluate(([size, plain]) => window.openForm(size, plain), [size, plain]);
    await page.waitForTimeout(1000);

    await page.locator('textarea').first().focus();
    const letter = await cost(phone, () => page.keyboard.press('a'));
    const result = { 'all drawn': opened, 'a letter': letter.task, 'its script': letter.script };
    if (!plain) {
      await page.getByLabel('More field_9', { exact: true }).focus();
      const change = await cost(phone, () => page.keyboard.press('Space'));
      Object.assign(result, { 'show or hide': change.task, 'script of that': change.script });
    }
    await page.close();
    return Object.fromEntries(Object.entries(result).map(([name, time]) => [name, Number(time.toFixed(1))]));
  }
}

/** The main thread's time for one action, and the part of it that is script. */
async function cost(phone, act) {
  const read = async () => {
    const { metrics } = await phone.send('Performance.getMetrics');
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value * 1000]));
  };
  const pause = () => new Promise((done) => setTimeout(done, 150));
  await act();
  await pause();
  const before = await read();
  for (let round = 0; round < ROUNDS; round++) {
    await act();
    await pause();
  }
  const after = await read();
  const spent = (name) => (after[name] - before[name]) / ROUNDS;
  return { task: spent('TaskDuration'), script: spent('ScriptDuration') };
}
