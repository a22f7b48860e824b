import { event } from '../event';

/** What all forms hear, whichever feature owns them. */
export const forms = {
  /** Something stands in a field that isn't its value yet, such as a text while it is typed. */
  typed: event<[fieldKey: number, text?: string]>('app::forms::typed(fieldKey|text)'),
  /** A page shows a form that is open already, as when its user is led back to it. */
  shown: event<[about: string]>('app::forms::shown(about)'),
} as const;
