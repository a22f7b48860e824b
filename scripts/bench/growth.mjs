import { logIn } from './log_in.mjs';
import { answerWithRows } from './long_lists.mjs';
import { serveBuild } from './serve_build.mjs';

// What work leaves behind: memory and drawing time after the first minutes in the app, and much later.

/** Rounds through all pages and forms: in five minutes, and in an hour. */
const ROUNDS = { early: 2, late: 8 };
const ROWS = 1000;
const DRAWINGS = 15;

const HOME = '/reminders/appointments/index';
/** The address of a form, or of the page with the button that opens it. */
const FORMS = [
  ['/new_lead/summary'],
  ['/report_bug'],
  ['/tasks/create'],
  ['/tickets/list', 'New ticket'],
  ['/expenses/index', 'Add expense'],
  ['/monthly_plan/index', 'New plan'],
  ['/leaves/leaves_list', 'New leave'],
  ['/hr/bookings', 'New booking request'],
  ['/complementary_coupon/index', 'New request'],
];

export async function measureGrowth(browser) {
  const app = await serveBuild();
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
  });
  const page = await context.newPage();
  page.on('dialog', (dialog) => dialog.accept());
  await page.route(/purpose=appointment/, answerWithRows);
  await logIn(page, app.address);
  const phone = await context.newCDPSession(page);
  await phone.send('Performance.enable', { timeDomain: 'threadTicks' });

  const done = { 'pages opened': 0, sheets: 0, forms: 0 };
  const work = async (rounds) => {
    for (let round = 0; round < rounds; round++) {
      const opened = await page.evaluate(openEverything, { home: HOME, forms: FORMS });
      for (const kind in done) done[kind] += opened[kind];
    }
    return { ...done, ...(await measure(page, phone)) };
  };
  const rows = {
    'after five minutes': await work(ROUNDS.early),
    'after an hour': await work(ROUNDS.late - ROUNDS.early),
  };
  await page.evaluate(growList, ROWS);
  rows[`with a list of ${ROWS} rows`] = { ...done, ...(await measure(page, phone)) };
  await context.close();
  await app.close();
  return rows;
}

/** Runs in the page: opens what the menu leads to, the sheet of a row there, and forms to type into and leave. */
async function openEverything({ home, forms }) {
  const done = { 'pages opened': 0, sheets: 0, forms: 0 };
  const pause = (time) => new Promise((end) => setTimeout(end, time));
  const arrive = async () => {
    done['pages opened']++;
    await pause(50);
    for (let wait = 0; document.querySelector('.loader, .skeleton'); wait++) {
      if (wait > 500) throw new Error(`${location.hash} doesn't arrive`);
      await pause(20);
    }
  };
  const go = (address) => {
    location.hash = address;
    return arrive();
  };
  const button = (name) =>
    [...document.querySelectorAll('button')].findLast(
      (each) => (each.ariaLabel ?? each.textContent).startsWith(name) && each.checkVisibility(),
    );
  const openMenu = async () => {
    button('Menu').click();
    await pause(30);
    return [...document.querySelectorAll('.drawer-item')];
  };
  const close = () => {
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
    return pause(30);
  };

  await go(home);
  const { length } = await openMenu();
  await close();
  for (let place = 0; place < length; place++) {
    const entry = (await openMenu())[place];
    if (/logout|chat with us/i.test(entry.textContent)) {
      await close();
      continue;
    }
    entry.click();
    await arrive();
    const actions = button('Actions for');
    if (actions) {
      actions.click();
      await pause(30);
      await close();
      done.sheets++;
    }
    if (!button('Menu')) await go(home);
  }
  for (const [address, opener] of forms) {
    await go(address);
    if (opener) {
      button(opener).click();
      await arrive();
    }
    const boxes = [...document.querySelectorAll('input[type=text], input:not([type]), textarea')];
    boxes.find((box) => box.checkVisibility() && !box.disabled && !box.readOnly).focus();
    document.execCommand('insertText', false, '12');
    await pause(30);
    done.forms++;
  }
  await go(home);
  return done;
}

/** Runs in the page: scrolls the home page's list until it has so many rows. */
async function growList(rows) {
  const list = document.querySelector('.infinite-scroll');
  while (list.querySelectorAll('li').length < rows) {
    list.scrollTop = list.scrollHeight;
    await new Promise((end) => setTimeout(end, 50));
  }
}

async function measure(page, phone) {
  const drawings = [];
  for (let drawing = 0; drawing < DRAWINGS; drawing++) {
    await page.evaluate(draw, '/settings/index');
    const before = await taskTime(phone);
    await page.evaluate(draw, HOME);
    drawings.push((await taskTime(phone)) - before);
  }
  const data = await sizeOfData(phone);
  const { nodes, jsEventListeners } = await phone.send('Memory.getDOMCounters');
  return {
    'MB of data': Number((data / 1e6).toFixed(2)),
    'DOM nodes': nodes,
    listeners: jsEventListeners,
    'ms to draw home': Number(median(drawings).toFixed(1)),
  };
}

async function draw(address) {
  location.hash = address;
  await new Promise((end) => setTimeout(end, 60));
  await new Promise((end) => requestAnimationFrame(() => setTimeout(end)));
}

async function taskTime(phone) {
  const { metrics } = await phone.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'TaskDuration').value;
}

const median = (times) => times.sort((one, other) => one - other)[Math.floor(times.length / 2)];

/** What the browser keeps for itself: code that it has made faster, and what this session makes it note down. */
const NOT_OURS = ['code', 'native', 'hidden', 'synthetic', 'object shape'];

/** The bytes that the app's own objects, texts and functions take, once all waste has gone. */
async function sizeOfData(phone) {
  const chunks = [];
  const take = ({ chunk }) => chunks.push(chunk);
  phone.on('HeapProfiler.addHeapSnapshotChunk', take);
  await phone.send('HeapProfiler.collectGarbage');
  await phone.send('HeapProfiler.takeHeapSnapshot');
  phone.off('HeapProfiler.addHeapSnapshotChunk', take);
  const { snapshot, nodes } = JSON.parse(chunks.join(''));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  let sum = 0;
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (!NOT_OURS.includes(types[type][nodes[node + type]])) sum += nodes[node + size];
  }
  return sum;
}
