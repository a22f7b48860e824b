import { afterEach, expect, test, vi } from 'vitest';
import { verifyPermission } from './permissions';

type Reply = 'granted' | 'refused' | 'error';

/** A phone that answers the check, and then the user's dialog, as told. It notes what it was asked. */
function phone(userAgent: string, check: Reply, dialog: Reply) {
  const asked: string[] = [];
  const answer =
    (question: string, reply: Reply) =>
    (permission: string, onStatus: (status: { hasPermission: boolean }) => void, onFailure: () => void) => {
      asked.push(`${question} ${permission}`);
      if (reply === 'error') onFailure();
      else onStatus({ hasPermission: reply === 'granted' });
    };
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  window.cordova = {
    plugins: {
      permissions: { checkPermission: answer('check', check), requestPermission: answer('ask', dialog) },
    },
  };
  return asked;
}

const ANDROID = 'Mozilla/5.0 (Linux; Android 14)';
const CHECK = 'check android.permission.CALL_PHONE';
const ASK = 'ask android.permission.CALL_PHONE';

afterEach(() => {
  window.cordova = undefined;
});

test.each<[check: Reply, dialog: Reply, granted: boolean, asked: string[]]>([
  ['granted', 'refused', true, [CHECK]],
  ['refused', 'granted', true, [CHECK, ASK]],
  ['refused', 'refused', false, [CHECK, ASK]],
  ['refused', 'error', false, [CHECK, ASK]],
  ['error', 'granted', false, [CHECK]],
])('on Android, check %s and dialog %s: granted %s', async (check, dialog, granted, questions) => {
  const asked = phone(ANDROID, check, dialog);
  expect(await verifyPermission('CALL_PHONE')).toBe(granted);
  expect(asked).toEqual(questions);
});

test('where there is nobody to ask, every permission is granted', async () => {
  const asked = phone('Mozilla/5.0 (iPhone)', 'refused', 'refused');
  expect(await verifyPermission('CALL_PHONE')).toBe(true);
  expect(asked).toEqual([]);

  phone(ANDROID, 'refused', 'refused');
  window.cordova = undefined;
  expect(await verifyPermission('CALL_PHONE')).toBe(true);
});
