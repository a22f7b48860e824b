import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import type { DialerPlugin } from '../platform/bridge';

vi.mock('../settings', async (original) => ({
  ...(await original<object>()),
  apiContext: 'https://app.invalid',
}));

import { isCloudCallAllowed } from './phone';
import { getCurrentPosition } from './position';
import { askCallPermissions } from './runtime_permissions';

beforeEach(() => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 13)');
});
afterEach(() => {
  Object.assign(window, { device: undefined, zovozovav: undefined, cordova: undefined });
});

test('cloud calls need an Android phone with the dialer, and the permission of the server', () => {
  const allowed = (stored: string) => {
    localStorage.setItem('allow_cloud_call', stored);
    return isCloudCallAllowed();
  };
  expect(allowed('1')).toBe(false);
  window.device = { platform: 'Android', uuid: '1', model: 'Phone' };
  window.zovozovav = {} as DialerPlugin;
  expect(['true', '1'].map(allowed)).toEqual([true, true]);
  expect(['false', '0', 'undefined', 'yes', ''].map(allowed)).not.toContain(true);
});

test('permissions are asked for one after the other, until the user refuses one', async () => {
  const asked: string[] = [];
  const permissions = {
    checkPermission: (name: string, done: (status: { hasPermission: boolean }) => void) =>
      done({ hasPermission: name.endsWith('READ_PHONE_STATE') }),
    requestPermission: (name: string, done: (status: { hasPermission: boolean }) => void) => {
      asked.push(name.replace('android.permission.', ''));
      done({ hasPermission: asked.length < 3 });
    },
  };
  window.cordova = { plugins: { permissions } };
  await askCallPermissions();
  expect(asked).toEqual(['READ_CALL_LOG', 'WRITE_CALL_LOG', 'SYSTEM_ALERT_WINDOW']);
});

test('the user is told when the position is not to be had, and then the caller', async () => {
  const locate = vi.fn();
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: locate } });
  const [found, lost, alert] = [vi.fn(), vi.fn(), vi.fn()];
  BUS.bind(events.ui.alert, alert);

  locate.mockImplementationOnce((done) => done({ coords: { latitude: 12.9, longitude: 77.5 } }));
  await getCurrentPosition(found, lost);
  expect(found).toHaveBeenCalledWith({ lat: 12.9, lng: 77.5 });

  locate.mockImplementationOnce((_, fail) => fail({ code: 3, message: 'Timeout expired' }));
  await getCurrentPosition(found, lost);
  expect(alert).toHaveBeenCalledWith(
    'Not able to get your location, Check your GPS is enabled.',
    'Warning',
    lost,
  );
  expect(lost).not.toHaveBeenCalled();
  BUS.unbind(events.ui.alert);
  vi.unstubAllGlobals();
});
