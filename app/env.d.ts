/// <reference types="vite/client" />

/** What a deployment can set when it builds the app. */
interface ImportMetaEnv {
  readonly TALLIS_APP_SERVER?: string;
  readonly TALLIS_CONNECT_DOMAIN?: string;
  readonly TALLIS_NOTIFICATION_SERVER?: string;
  readonly TALLIS_ANDROID_STORE?: string;
  readonly TALLIS_IOS_STORE?: string;
  readonly TALLIS_TEST_SERVER?: string;
  /** Set by the demo's own build alone. */
  readonly TALLIS_DEMO?: string;
  readonly TALLIS_ANALYTICS_PROPERTY?: string;
  readonly TALLIS_GOOGLE_MAPS_KEY?: string;
  readonly TALLIS_IP_LOCATION_URL?: string;
  readonly TALLIS_VIDEO_SHORT_HOST?: string;
  readonly TALLIS_VIDEO_PICTURES?: string;
  readonly TALLIS_CHAT_WIDGET?: string;
}
