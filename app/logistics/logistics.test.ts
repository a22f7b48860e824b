import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { logistics } = events;
const LIST = 'get_logistics_list.php';
const FORM = 'logistics_meta_form.php';
const SUBMIT = 'logistics_submit.php';
const today = dayjs().format('YYYY-MM-DD');

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  localStorage.clear();
  user = signedInAs('kavya');
  model = start(user.bus);
});

const requests = () => model.getState().list.expel.logistics ?? [];
const requestForm = () => model.getState().action.digest.actionable;
const ackForm = () => model.getState().ack.digest.actionable;
const bodies = () => user.sentTo(SUBMIT).map(({ body }) => body);

async function list() {
  user.trigger(logistics.list);
  await settled();
  return requests();
}

async function open(): Promise<void> {
  user.trigger(logistics.initTakeAction);
  await settled();
}

async function acknowledge(id: string): Promise<void> {
  const request = requests().find((each) => each.id === id);
  if (request) user.trigger(logistics.logisticsAck.initTakeAction, request);
  await settled();
}

function fillIn(line: number, materialId: string, quantity = '5'): void {
  const entries = { materialId, quantity, reason: 'Fair in Hubballi', expectedDate: today };
  for (const [attribute, value] of Object.entries(entries)) {
    user.trigger(logistics.update, line, attribute, value);
  }
}

test('the list grows by whole pages to its end, and is asked for anew each time as far as it has grown', async () => {
  await list();
  for (const _ of [1, 2]) {
    user.trigger(logistics.listMore);
    await settled();
  }
  expect(requests()).toHaveLength(23);
  expect(new Set(user.sentTo(LIST).map(({ query }) => query))).toEqual(
    new Set(['offset=0&page_size=20', 'offset=20&page_size=20']),
  );
  user.sent.length = 0;
  expect(await list()).toHaveLength(23);
  expect(user.sentTo(LIST)).toHaveLength(2);
});

test('a half-filled request waits until it is sent, and the next one starts empty', async () => {
  await open();
  user.trigger(logistics.autoSave, 'deliver_to', 'madurai');
  user.trigger(logistics.add);
  fillIn(0, 'brochures');
  fillIn(1, 'pads', '0');
  user.trigger(logistics.takeAction);
  await open();
  expect([user.sentTo(FORM).length, bodies()]).toEqual([1, []]);
  expect(requestForm()?.validations.model).toBe(false);
  fillIn(1, 'pads', '2');

  user.answer(SUBMIT, { message: 'The stores are closed' }, 400);
  user.trigger(logistics.takeAction);
  await settled();
  expect([user.alerts, user.routes]).toEqual([['The stores are closed'], []]);
  user.answer(SUBMIT, { message: 'Thank you' });
  user.trigger(logistics.takeAction);
  user.trigger(logistics.takeAction);
  await settled();
  const line = { reason: 'Fair in Hubballi', comments: null, expected_date: today };
  expect(bodies()).toHaveLength(2);
  expect(bodies()[1]).toEqual({
    purpose: 'request',
    id: null,
    cust_id: null,
    deliver_to: 'madurai',
    logistics: [
      { material_id: 'brochures', quantity: '5', ...line },
      { material_id: 'pads', quantity: '2', ...line },
    ],
  });
  expect(user.routes).toEqual(['/logistics/index']);
  await open();
  expect(valuesIn(requestForm()).deliver_to).toBeNull();
});

test('after a restart the page of a half-filled request opens it again', async () => {
  await open();
  user.trigger(logistics.autoSave, 'deliver_to', 'madurai');
  user = signedInAs('kavya');
  model = start(user.bus);
  await open();
  expect(valuesIn(requestForm()).deliver_to).toBe('madurai');
});

test('each request is acknowledged in a form of its own', async () => {
  const [, sent, , unknown] = await list();
  const [first = '', second = ''] = [sent?.id, unknown?.id];
  await acknowledge(first);
  user.trigger(logistics.logisticsAck.autoSave, 'received_date', today);
  await acknowledge(first);
  expect(valuesIn(ackForm()).received_date).toBe(today);
  await acknowledge(second);
  expect(valuesIn(ackForm()).received_date).toBeNull();
  user.trigger(logistics.logisticsAck.takeAction);
  await settled();
  expect(bodies()).toEqual([]);

  user.trigger(logistics.logisticsAck.autoSave, 'received_date', today);
  user.trigger(logistics.logisticsAck.takeAction);
  await settled();
  expect(bodies()).toEqual([
    { purpose: 'acknowledge', id: second, cust_id: null, received_date: today, comments: null },
  ]);
  expect(user.routes).toEqual(['/logistics/index']);
  expect((await list()).find(({ id }) => id === second)?.status).toBe('3');
  expect(new Set(user.sentTo(FORM).map(({ query }) => query))).toEqual(new Set(['purpose=acknowledge']));
});

test('the next user finds nothing of the last one, even if the list does not load', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      const [, sent] = await list();
      await acknowledge(sent?.id ?? '');
      await open();
      user.trigger(logistics.autoSave, 'deliver_to', 'madurai');
    },
    awaits: () => user.trigger(logistics.list),
  });
});
