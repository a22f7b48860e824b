/**
 * What a phone offers the web view beside the web itself. Each service is a global that its plugin sets,
 * often some time after the page has loaded; a plain browser has none of them. The doors in this folder
 * therefore look a service up at each call, and nobody else reaches for these globals.
 */
declare global {
  interface Window {
    device?: DeviceInformation;
    smsInboxPlugin?: SmsInboxPlugin;
    zovozovav?: DialerPlugin;
    FCMPlugin?: PushPlugin;
    cookieMaster?: CookieStore;
    plugins?: { socialsharing?: ShareSheet };
    cordova?: {
      plugins?: {
        permissions?: PermissionService;
        SecureStorage?: new (onOpen: Done, onFailure: Failed, namespace: string) => ProtectedStore;
      };
      /** Throws when the phone carries no plugin of that name. */
      require?: (plugin: 'cordova/plugin/smsinboxplugin') => SmsInboxPlugin;
    };
  }
  interface Navigator {
    notification?: NativeDialogs;
    splashscreen?: { hide(): void };
    camera?: Camera;
    connection?: { type?: string };
  }
}

type Done = () => void;
type Failed = (error?: unknown) => void;

export type DeviceInformation = {
  /** "Android" or "iOS". */
  platform: string;
  uuid: string;
  model: string;
};

export type NativeDialogs = {
  alert(message: string, onClose: Done, title: string, button?: string): void;
  /** The buttons count from 1; a dialog that was dismissed answers 0. */
  confirm(message: string, onAnswer: (button: number) => void, title: string, buttons: string[]): void;
};

type Camera = {
  getPicture(
    onPicture: (base64: string) => void,
    onFailure: Failed,
    options: { quality: number; destinationType: number },
  ): void;
};

export type PermissionService = {
  checkPermission(permission: string, onStatus: (status: PermissionStatus) => void, onFailure: Failed): void;
  requestPermission(
    permission: string,
    onStatus: (status: PermissionStatus) => void,
    onFailure: Failed,
  ): void;
};
type PermissionStatus = { hasPermission: boolean };

/** Texts that are encrypted on the phone, for this app alone. Reading one that isn't there fails. */
export type ProtectedStore = {
  get(onText: (text: string) => void, onFailure: Failed, name: string): void;
  set(onDone: Done, onFailure: Failed, name: string, text: string): void;
  remove(onDone: Done, onFailure: Failed, name: string): void;
};

export type SmsInboxPlugin = {
  startReception(onMessage: (text: string) => void, onFailure: Failed): void;
  stopReception(onDone: Done, onFailure: Failed): void;
};

type CookieStore = {
  setCookieValue(address: string, name: string, value: string | null, onDone: Done, onFailure: Failed): void;
  clearCookies(onDone: Done, onFailure: Failed): void;
};

export type PushMessage = {
  /** The user opened the message from the phone's notification tray. */
  wasTapped?: boolean;
  not_id?: string | number;
};

export type PushPlugin = {
  getToken(onToken: (token: string) => void, onFailure: Failed): void;
  onNotification?(onMessage: (message: PushMessage) => void): void;
  /** Only some builds of the plugin talk to the notification service themselves. */
  setServiceUrl?(address: string): void;
  setUserToken?(token: string): void;
};

/** What the dialer needs to upload the phone's call log by itself. */
export type DialerSession = {
  authToken: string;
  authKey: string;
  assignToGroup: unknown;
  apiContext: string;
  otpRequired?: boolean;
  callHistoryEnabled?: boolean;
};

export type DialerPlugin = {
  init(session: DialerSession): void;
  delete(): void;
  siminfo(
    onInformation: (sims: { preferred_sim?: unknown[]; sim_subscription_ids?: unknown[] }) => void,
    onFailure: Failed,
  ): void;
  setsim(sims: unknown[], onDone: Done): void;
  lastCall(onCall: (call: unknown) => void): void;
  makeCall(number: string): void;
  sync(onDone: Done, onFailure: Failed): void;
};

type ShareSheet = {
  share(message: string | null, subject: string | null, file: string | null, link: string): void;
};
