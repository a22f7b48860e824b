import type { DialerPlugin, SmsInboxPlugin } from './bridge';
import { playVideoPlatform } from './demo_video_platform';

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
  if (!isDemo) return;
  // The demo server's today is that of whoever tries the app.
  // biome-ignore lint/suspicious/noDocumentCookie: web views don't all have a cookie store
  document.cookie = `time_zone=${Intl.DateTimeFormat().resolvedOptions().timeZone}; path=/; SameSite=Lax`;
  if (window.device || !new URLSearchParams(location.search).has('phone')) return;
  Object.defineProperty(navigator, 'userAgent', { value: USER_AGENT, configurable: true });
  window.device = { platform: 'Android', uuid: 'demo-phone', model: 'Demo phone' };
  window.smsInboxPlugin = demoInbox();
  window.zovozovav = demoDialer();
  playVideoPlatform();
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

/** A dialer with two SIMs. All its calls go through the cloud service, which has logged them already. */
function demoDialer(): DialerPlugin {
  let preferred: unknown[] = [1];
  let dialled: string | undefined;
  return {
    init() {},
    delete() {},
    siminfo: (onInformation) => onInformation({ preferred_sim: preferred, sim_subscription_ids: [1, 2] }),
    setsim(sims, onDone) {
      preferred = sims;
      onDone();
    },
    lastCall: (onCall) => onCall({ number: dialled }),
    makeCall(number) {
      dialled = number;
      window.alert(`The demo's phone dials ${number}, where the call is connected.`);
    },
    sync: (onDone) => onDone(),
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
