import { afterEach, expect, test, vi } from 'vitest';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DialerPlugin } from '../../platform/bridge';
import { placeCall } from './place_call';

vi.mock('../../settings', async (original) => ({
  ...(await original<object>()),
  apiContext: 'https://app.invalid',
}));

const { makeCall } = events.settings;

afterEach(() => {
  Object.assign(window, { device: undefined, zovozovav: undefined });
  BUS.unbind(makeCall);
});

test('the phone dials the number as it is, unless the cloud service may connect the call', () => {
  const [dial, connect] = [vi.spyOn(location, 'assign').mockReturnValue(), vi.fn()];
  BUS.bind(makeCall, connect);
  for (const number of ['+915559000203', '05559000201']) placeCall(number, 'C-1');
  expect(dial.mock.calls).toEqual([['tel:+915559000203'], ['tel:05559000201']]);

  window.device = { platform: 'Android', uuid: '1', model: 'Phone' };
  window.zovozovav = {} as DialerPlugin;
  localStorage.setItem('allow_cloud_call', '1');
  placeCall('05559000201', 'C-1');
  placeCall('05559000201');
  expect(connect.mock.calls).toEqual([
    ['05559000201', 'C-1'],
    ['05559000201', ''],
  ]);
  expect(dial).toHaveBeenCalledTimes(2);
});
