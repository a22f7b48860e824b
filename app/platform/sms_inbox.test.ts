import { expect, test, vi } from 'vitest';
import { startReadingSms, stopReadingSms } from './sms_inbox';

test('messages arrive with their sender; what is no message is left out', async () => {
  let receive = (_text: string) => {};
  window.smsInboxPlugin = {
    startReception: (onMessage) => {
      receive = onMessage;
    },
    stopReception: (_onDone, onFailure) => onFailure('not started'),
  };
  const read = vi.fn();
  startReadingSms(read);
  receive('OK');
  receive('VM-KVRTEL#$_Your code is 12345#$_2');
  expect(read.mock.calls).toEqual([[{ sender: 'VM-KVRTEL', body: 'Your code is 12345' }]]);
  await stopReadingSms();

  window.smsInboxPlugin = undefined;
  await stopReadingSms();
});
