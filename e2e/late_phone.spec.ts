/*
 * Plays an Android phone that names itself at once but gets its plugins 1.5 seconds later, and
 * checks that the app still registers for push messages, reads the SIM cards and asks for
 * permissions.
 */
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya', userAgent: 'Mozilla/5.0 (Linux; Android 14) Mobile' });

test('a phone whose services come after its name is a whole phone all the same', async ({ page }) => {
  await page.addInitScript(() => {
    const asked: string[] = [];
    const late = {
      asked,
      FCMPlugin: { getToken: (onToken: (token: string) => void) => onToken('push-token') },
      zovozovav: {
        siminfo: (onSims: (sims: object) => void) =>
          onSims({ preferred_sim: [1], sim_subscription_ids: [1, 2] }),
      },
      cordova: {
        plugins: {
          permissions: {
            checkPermission: (permission: string, onStatus: (status: object) => void) => {
              asked.push(permission);
              onStatus({ hasPermission: true });
            },
          },
        },
      },
    };
    // Only the device is there from the start; the rest follows together with the deviceready
    // event.
    Object.assign(window, { device: { platform: 'Android', uuid: 'phone-1', model: 'Test' } });
    setTimeout(() => {
      Object.assign(window, late);
      document.dispatchEvent(new Event('deviceready'));
    }, 1500);
  });
  // Waiting begins before the page is opened, or an early request could be missed.
  const registration = page.waitForRequest(/register_device/);
  await page.goto('/#/settings/index');
  await expect(page.getByLabel('Sim 2')).not.toBeChecked();
  await expect(page.getByLabel('Sim 1')).toBeChecked();
  expect((await registration).postDataJSON()).toMatchObject({ token: 'push-token', device_id: 'phone-1' });
  // Object.assign put the same array on window, so its length grows with each permission checked.
  await expect.poll(() => page.evaluate('asked.length')).toBe(8);
});
