import { event } from '../event';
import { bookings } from './bookings';
import { personalDetails } from './personal_details';
import { placements } from './placements';

/** A rule of the company, and where to read it. */
export interface Policy {
  readonly label: string;
  readonly menus?: readonly { readonly label: string; readonly link: string }[] | null;
}

export const hr = {
  teamPage: {
    search: event<[text: string | null]>('app::hr::teamPage::search'),
    load: event('app::hr::teamPage::load'),
    refresh: event('app::hr::teamPage::refresh'),
  },
  holidays: {
    load: event<[yearId: string | null]>('app::hr::holidays::load'),
  },
  bookings,
  personalDetails,
  policies: {
    fetch: event('app::hr::policies::fetch'),
    update: event<[policy: Policy]>('app::hr::policies::update'),
  },
  placements,
} as const;
