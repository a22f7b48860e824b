import { perUser, userBus } from '../../context/present_user';
import { write } from '../../mixins/write';
import { deviceStorage, readJson } from '../storage';
import { isImpersonating } from './impersonation';

/** The taps on the menu, by page key. */
type Counts = Record<string, number>;

/** The server's totals, and what was counted on this phone since they were last brought up to date. */
const SERVER = 'server_menus_visit_count';
const PHONE = 'client_menus_visit_count';
const TAPS_PER_UPLOAD = 15;

const uploads = perUser(() => ({ isOnItsWay: false }));

/** Tells how often the user opened a page. */
export function visitCounter(): (page: string) => number {
  const [server, phone] = [readCounts(SERVER), readCounts(PHONE)];
  return (page) => (server[page] ?? 0) + (phone[page] ?? 0);
}

/** Counts one visit, and brings the server up to date now and then. */
export async function countVisit(page: string): Promise<void> {
  const counts = readCounts(PHONE);
  counts[page] = (counts[page] ?? 0) + 1;
  store(PHONE, counts);
  const taps = Object.values(counts).reduce((sum, count) => sum + count, 0);
  // For somebody else the server takes no writes: the counts wait until the user is back.
  if (taps >= TAPS_PER_UPLOAD && !uploads().isOnItsWay && !isImpersonating()) await upload(counts);
}

async function upload(counts: Counts): Promise<void> {
  const saved = await write(userBus(), '/vantro/update_analytics.php?purpose=menu_visit_count', {
    json: counts,
    busy: (isOnItsWay) => {
      uploads().isOnItsWay = isOnItsWay;
    },
    unasked: true,
  });
  if (!saved.ok) return;
  store(SERVER, saved.value.answer);
  store(PHONE, without(readCounts(PHONE), counts));
}

/** What was counted while the upload was on its way. */
const without = (counts: Counts, sent: Counts): Counts =>
  Object.fromEntries(
    Object.entries(counts)
      .map(([page, count]) => [page, count - (sent[page] ?? 0)] as const)
      .filter(([, count]) => count > 0),
  );

const store = (key: string, counts: object) => deviceStorage.setItem(key, JSON.stringify(counts));

function readCounts(key: string): Counts {
  const stored = readJson<unknown>(deviceStorage, key, {});
  if (typeof stored !== 'object' || Array.isArray(stored)) return {};
  const counts = Object.entries(stored as object).map(([page, count]) => [page, Number(count) || 0]);
  return Object.fromEntries(counts);
}
