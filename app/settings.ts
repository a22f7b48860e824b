/** Addresses and keys that a deployment sets, as `TALLIS_...` variables of the build. */
const env = import.meta.env;

export const settings = {
  /** The app server's base address. Unset, it is the address that the page came from. */
  appServer: env.TALLIS_APP_SERVER ?? '',
  /** Domain of the connected services: each customer id is a host under it, and so is "accounts". */
  connectDomain: env.TALLIS_CONNECT_DOMAIN ?? 'connect.tallis.invalid',
  /** Base address of the notification service. */
  notificationServer: env.TALLIS_NOTIFICATION_SERVER ?? '',
  storePages: {
    android: env.TALLIS_ANDROID_STORE ?? 'https://store.tallis.invalid/android',
    ios: env.TALLIS_IOS_STORE ?? 'https://store.tallis.invalid/ios',
  },
  /** On this app server users may sign out through the menu. */
  testServer: env.TALLIS_TEST_SERVER ?? '',
  analyticsProperty: env.TALLIS_ANALYTICS_PROPERTY ?? '',
  googleMapsKey: env.TALLIS_GOOGLE_MAPS_KEY ?? '',
  /** A service that tells where a phone is by its address on the network. Unset, nobody is asked. */
  ipLocationUrl: env.TALLIS_IP_LOCATION_URL ?? '',
  /** Host of the video platform's short links. */
  videoShortHost: env.TALLIS_VIDEO_SHORT_HOST ?? 'youtu.be',
  /** Where the video platform keeps a picture of each of its videos. */
  videoPictures: env.TALLIS_VIDEO_PICTURES ?? 'https://img.youtube.com/vi',
  /** The script that loads the chat widget. Unset, the chat isn't available. */
  chatWidget: env.TALLIS_CHAT_WIDGET ?? '',
} as const;

/** The version sent with every request of a signed-in user. */
export const currentAppVersion = '2.5.2.2';

/** The app server's base address; every endpoint is this address plus a path. */
export const apiContext: string = (settings.appServer || location.origin).replace(/\/$/, '');
