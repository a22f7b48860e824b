/** What a text box asks of the phone's keyboard, by what is written into it. No address begins with a capital. */
export const KEYBOARDS = {
  telephone: { inputMode: 'tel' },
  mail: { inputMode: 'email', autoCapitalize: 'none' },
  web: { inputMode: 'url', autoCapitalize: 'none' },
} as const;
