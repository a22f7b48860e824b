import { Hono } from 'hono';
import { daysFromNow } from './days';
import { pageAt } from './pages';

/** What the maker has released lately, by product. */
export const releases = new Hono();

interface Release {
  released_date: string;
  version: string;
  type: string;
  release_notes_url: string;
}

const release = (released_date: string, version: string, type: string, hasNotes = true): Release => ({
  released_date,
  version,
  type,
  release_notes_url: hasNotes ? pageAt(`notes/${version}`) : '',
});

/** The latest first. */
export const products: Record<string, Release[]> = {
  'Retail Billing': [
    release(daysFromNow(-9), '12.4.1', 'Hotfix'),
    release(daysFromNow(-49), '12.4.0', 'Major'),
    release(daysFromNow(-125), '12.3.6', 'Minor', false),
  ],
  Distribution: [release(daysFromNow(-22), '9.1.0', 'Minor'), release(daysFromNow(-177), '9.0.0', 'Major')],
  'Pharma Store': [release(daysFromNow(-31), '7.8.2', 'Hotfix', false)],
  'Restaurant Desk': [release('0000-00-00 00:00:00', '5.0.0-beta', 'Beta')],
  'Accounts & Taxes': [release(daysFromNow(-84), '3.2.0', 'Minor'), release('Diwali 2025', '3.0.0', 'Major')],
  'Mobile Orders': [],
};

releases.get('/vantro/get_latest_releases.php', (c) => {
  const { offset = '0', page_size = '20' } = c.req.query();
  const list = Object.entries(products).map(([product_name, releases], place) => ({
    id: String(place + 1),
    product_name,
    releases,
  }));
  return c.json(list.slice(Number(offset), Number(offset) + Number(page_size)));
});
