import type { DialerPlugin, SmsInboxPlugin } from './bridge';

/** Set by the build of the demo alone, so that a finished deployment never asks for the demo's messages. */
export const isDemo = Boolean(import.meta.env.TALLIS_DEMO);

const USER_AGENT =
  'Mozilla/5.0 (Linux; Android 14; Demo phone) AppleWebKit/537.36 (KHTML, like Gecko) Mobile';
const BETWEEN_LOOKS = 1000;

/**
 * Lets the demo play an Android phone in a desktop browser when its address asks for one ("/?phone"). What the
 * demo server sends as text messages, such as one-time passwords, then arrives as on a phone.
 */
export function playPhone(): void {
  if (!isDemo || window.device || !new URLSearchParams(location.search).has('phone')) return;
  Object.defineProperty(navigator, 'userAgent', { value: USER_AGENT, configurable: true });
  window.device = { platform: 'Android', uuid: 'demo-phone', model: 'Demo phone' };
  window.smsInboxPlugin = demoInbox();
  window.zovozovav = demoDialer();
  window.FCMPlugin = { getToken: (onToken) => onToken('demo-phone'), onNotification() {} };
  window.cookieMaster = {
    setCookieValue: (_address, _name, _value, onDone) => onDone(),
    clearCookies: (onDone) => onDone(),
  };
  setTimeout(() => document.dispatchEvent(new Event('deviceready')));
}

function demoInbox(): SmsInboxPlugin {
  let timer = 0;
  /** How many messages are known. Those of earlier visits are not read again. */
  let known = messagesAfter(0).then((messages) => messages.length);

  const look = (onMessage: (text: string) => void) => {
    known = known.then(async (count) => {
      const messages = await messagesAfter(count);
      messages.forEach(onMessage);
      return count + messages.length;
    });
  };
  return {
    startReception(onMessage) {
      window.clearInterval(timer);
      timer = window.setInterval(() => look(onMessage), BETWEEN_LOOKS);
    },
    stopReception(onDone) {
      window.clearInterval(timer);
      onDone();
    },
  };
}

/** A dialer with two SIMs. Whenever it uploads its log, somebody has called since. */
function demoDialer(): DialerPlugin {
  let preferred: unknown[] = [1];
  return {
    init() {},
    delete() {},
    siminfo: (onInformation) => onInformation({ preferred_sim: preferred, sim_subscription_ids: [1, 2] }),
    setsim(sims, onDone) {
      preferred = sims;
      onDone();
    },
    lastCall: (onCall) => onCall({ number: '5550100000' }),
    makeCall: (number) => window.alert(`The demo's phone dials ${number}.`),
    async sync(onDone, onFailure) {
      // A real dialer has been given the session when it started, and keeps it.
      const [authtoken, key] = ['authenticationToken', 'key'].map(
        (name) => localStorage.getItem(`fieldDesk.${name}`) ?? '',
      );
      const headers = { authtoken, key } as Record<string, string>;
      const answer = await fetch('/demo/call_log', { method: 'POST', headers }).catch(() => undefined);
      if (answer?.ok) onDone();
      else onFailure();
    },
  };
}

async function messagesAfter(count: number): Promise<string[]> {
  try {
    const answer = await fetch(`/demo/sms?since=${count}`);
    const messages = answer.ok && (await answer.json());
    return Array.isArray(messages) ? messages : [];
  } catch {
    return [];
  }
}
